import { alert } from '@/designSystem/overlays/alert';
import { translate } from '@/i18n/translate';
import { links } from '@/platform/links';

/** For a traveller who wants to start from the current position, but has not allowed the app to know it. */
export function openLocationSettingsAlert(): void {
  alert(
    translate('settings.allowLocation'),
    translate('settings.allowLocationDescription'),
    [
      { text: translate('global.buttons.cancel') },
      { text: translate('settings.goToSettings'), style: 'cancel', onPress: links.openSettings },
    ],
    { cancelable: false },
  );
}
