/*
 * Journeys through the whole app on the code that phones run, once as an iPhone and once as Android. They see
 * what phones do otherwise than browsers, but neither layout nor gestures. Each begins on a new phone, with a
 * fresh sandbox whose trains are on time, and fails at any warning.
 */
export { happen, phone, warnings } from './phone';
export { sandbox } from './sandbox';
export {
  choosePlace,
  endWebPage,
  flip,
  heading,
  isSwitchedOn,
  logIn,
  openTab,
  pageGoesTo,
  pay,
  payWith,
  press,
  pullDown,
  startAtHome,
  tellWebPage,
  tripRows,
  webPage,
} from './steps';
export { isAndroid, system } from './system';
