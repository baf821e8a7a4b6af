import { translate } from '@/i18n/translate';
import { alert } from '../overlays/alert';

/**
 * In a browser, after a press that was to open somebody else's page. Firefox heeds cookies that are allowed only once the
 * app is loaded anew.
 */
export const sayWindowIsBlocked = () =>
  alert(translate('global.errors.windowBlocked.title'), translate('global.errors.windowBlocked.description'));
