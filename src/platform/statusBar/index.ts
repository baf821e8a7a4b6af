import { StatusBar as System } from 'react-native';
import type { StatusBar } from './types';

// Screens reach behind the status bar, so its background is already theirs.
export const statusBar: StatusBar = {
  set: ({ light }) => System.setBarStyle(light ? 'light-content' : 'dark-content', true),
};
