import { alert } from '@/designSystem/overlays/alert';
import { translate } from '@/i18n/translate';

/** Apart from the voucher screens' dialogs, since a link can need it before they are loaded. */
export const tellNotSupported = (): void =>
  alert(translate('voucher.notSupportedAlert.title'), translate('voucher.notSupportedAlert.description'));
