export const NavigationActionTypes = {
  NAVIGATE_ACTION: 'Navigation/NAVIGATE',
  POP_TO_TOP: 'Navigation/POP_TO_TOP',
  BACK: 'Navigation/BACK',
  SET_PREVIOUS_ROUTE: 'ORVEL/SET_PREVIOUS_ROUTE',
  RESET_PREVIOUS_ROUTE: 'ORVEL/RESET_PREVIOUS_ROUTE',
  DRAW_HOME_AHEAD: 'ORVEL/DRAW_HOME_AHEAD',
  HANDLE_DEEPLINK: 'ORVEL/HANDLE_DEEPLINK',
} as const;

/** The moves that are reported and remembered. */
export const NAV_ACTIONS = [
  NavigationActionTypes.NAVIGATE_ACTION,
  NavigationActionTypes.POP_TO_TOP,
  NavigationActionTypes.BACK,
] as const;
