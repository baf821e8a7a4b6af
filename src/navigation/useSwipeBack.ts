import { type NavigationProp, type ParamListBase, useNavigation } from '@react-navigation/native';
import type { StackNavigationOptions } from '@react-navigation/stack';
import { useLayoutEffect } from 'react';

type Stack = NavigationProp<ParamListBase, string, undefined, never, StackNavigationOptions>;

/** Whether an iPhone's swipe leaves the screen. It asks nobody, so it is off while there is something to lose. */
export function useSwipeBack(isOn: boolean): void {
  const navigation = useNavigation<Stack>();
  // Without a value the phone's own habit counts: Android has no such swipe.
  const gestureEnabled = isOn ? undefined : false;
  useLayoutEffect(() => navigation.setOptions({ gestureEnabled }), [navigation, gestureEnabled]);
}
