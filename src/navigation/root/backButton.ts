import { alert } from '@/designSystem/overlays/alert';
import { translate } from '@/i18n/translate';
import { back, navigate } from '@/navigation/actions';
import { RoutePlannerRoutes, TabRoutes } from '@/navigation/routeNames';
import { getActiveRoute } from '@/navigation/selectors';
import { backButton } from '@/platform/backButton';
import type { AppStore } from '@/store/state';

const askToLeave = () =>
  alert(
    translate('home.closeAppAlertTitle'),
    translate('settings.closeAppAlertDescription'),
    [
      { text: translate('global.buttons.cancel'), style: 'cancel' },
      { text: translate('global.buttons.ok'), onPress: backButton.leaveApp },
    ],
    { cancelable: false },
  );

/** The routes with nothing behind them that a traveller would want to see. */
const startRoutes = ['SplashScreen', 'AppVersionFreezeScreen'];

/**
 * What the phone's back button does where no screen answers it: one step back, from another tab's first
 * screen to the journeys, and from home, after a question, out of the app.
 */
export function answerBackButton({ dispatch, getState }: AppStore): () => void {
  return backButton.onPress(() => {
    const { routeName } = getActiveRoute(getState());
    if (startRoutes.includes(routeName)) backButton.leaveApp();
    else if (routeName === RoutePlannerRoutes.Home) askToLeave();
    else {
      const before = getState().nav;
      dispatch(back());
      if (getState().nav === before) dispatch(navigate(TabRoutes.Journeys));
    }
    return true;
  });
}
