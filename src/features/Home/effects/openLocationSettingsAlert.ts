import { sayOnlyInBrowser } from '@/designSystem/alerts/sayOnlyInBrowser';
import { alert } from '@/designSystem/overlays/alert';
import { translate } from '@/i18n/translate';
import { links } from '@/platform/links';

/** For a traveller who wants to start from the current position, but has not allowed the app to know it. */
export function openLocationSettingsAlert(): void {
  const title = translate('settings.allowLocation');
  if (!links.canOpenSettings) {
    sayOnlyInBrowser(title);
    return;
  }
  alert(
    title,
    translate('settings.allowLocationDescription'),
    [
      { text: translate('global.buttons.cancel') },
      { text: translate('settings.goToSettings'), style: 'cancel', onPress: links.openSettings },
    ],
    { cancelable: false },
  );
}
