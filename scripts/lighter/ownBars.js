// The navigators' own headers and tab bar are never shown: the app draws its own.
const Nothing = () => null;

export { Nothing as BottomTabBar, Nothing as Header, Nothing as HeaderContainer };
export const getTabBarHeight = () => 0;
