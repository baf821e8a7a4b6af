import { translate } from '@/i18n/translate';
import { alert } from '../overlays/alert';

/** In place of the way to the settings, which a page can't open. The title names the permission. */
export const sayOnlyInBrowser = (title: string) => alert(title, translate('settings.onlyInBrowserSettings'));
