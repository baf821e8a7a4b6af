import { getMainAppLink, getMainAppStoreLink } from '@/config/settings';
import { alert } from '@/designSystem/overlays/alert';
import { translate } from '@/i18n/translate';
import { links } from '@/platform/links';
import { debugLog } from '@/utils/debugLog';

const openMainApp = () =>
  links
    .open(getMainAppLink() ?? '')
    .catch(() => links.open(getMainAppStoreLink() ?? ''))
    .catch((failure) => debugLog.warn('Neither the main app nor its store page opened.', failure));

/** While this app sells no tickets, it sends travellers to the one that does. */
export const handleDisabledTicketingBuyButtonHandler = () =>
  alert(translate('purchases.comingSoonAlert.title'), translate('purchases.comingSoonAlert.description'), [
    { text: translate('global.buttons.close'), style: 'cancel' },
    { text: translate('purchases.comingSoonAlert.openOldApp'), onPress: openMainApp },
  ]);
