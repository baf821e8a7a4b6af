// The phone below the script. This runs in the script's own world, as its first part; `host` is the machine around it.
import './language';
import './engine';
import './scheduler';
import './nativeModules';
import './expoModules';
import { isText, textOf, type View } from '../views';
import { callScript, emit } from './engine';
import { host } from './host';
import { type as typeInto } from './keyboard';
import { startScreenReader } from './modules/accessibility';
import { isAtRest } from './modules/animations';
import { setAppState } from './modules/appState';
import { look } from './modules/connection';
import { openLink, pageInBrowser } from './modules/links';
import { endWebPage, webPageGoesTo, webPageInSight } from './modules/webPage';
import { allRoots, boxOf, viewBeingRead, viewsInSight } from './renderer';
import { offsetOf } from './scrolling';
import { press } from './touches';

/** What a screen reader says, or else what can be read. */
const nameOf = (view: View) => {
  const { accessibilityLabel, placeholder } = view.props;
  const label = accessibilityLabel ?? view.props['aria-label'] ?? (isText(view) ? textOf(view) : placeholder);
  return String(label ?? '');
};

/** What is done to the phone, and asked of it. */
export const phone = {
  start: () =>
    callScript('AppRegistry', 'runApplication', 'main', { rootTag: 1, initialProps: {}, fabric: true }),
  viewsInSight,
  allRoots,
  boxOf,
  offsetOf,
  nameOf,
  isAtRest,
  press,
  typeInto,
  openLink,
  pageInBrowser,
  webPageInSight,
  webPageGoesTo,
  endWebPage,
  returnToApp: () => setAppState('active'),
  startScreenReader,
  /** What a screen reader says where the app has led it. */
  heard: () => {
    const view = viewBeingRead();
    return view && nameOf(view);
  },
  setAppState,
  /** A moment late: an app that slept can hear of its connection only after the traveller's return. */
  tellConnection: () => host.setTimeout(look, 100),
  goBack: () => emit('hardwareBackPress', null),
};

export type NativeSide = typeof phone;
