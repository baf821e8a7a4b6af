import type { Store } from 'redux';
import { translate } from '@/i18n/translate';
import { alert } from '@/platform/alert';
import { backButton } from '@/platform/backButton';
import type { RootState } from '@/store/rootReducer';
import { back, navigate } from './actions';
import { drawnNavigator } from './middleware';
import { RoutePlannerRoutes, TabRoutes } from './routeNames';
import { getActiveRoute } from './selectors';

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
export function answerBackButton({ dispatch, getState }: Store<RootState>): () => void {
  const answer = () => {
    const { routeName } = getActiveRoute(getState());
    if (startRoutes.includes(routeName)) backButton.leaveApp();
    else if (routeName === RoutePlannerRoutes.Home) askToLeave();
    else {
      const before = getState().nav;
      dispatch(back());
      if (getState().nav === before) dispatch(navigate(TabRoutes.Journeys));
    }
    return true;
  };

  // The navigation library answers as well, and would uncover the start screen. The latest listener is asked
  // first, so ours waits until the library has added its own.
  let release = () => {};
  const stopWaiting = drawnNavigator.addListener('ready', () => {
    setTimeout(() => {
      release = backButton.onPress(answer);
    });
  });
  return () => {
    stopWaiting();
    release();
  };
}
