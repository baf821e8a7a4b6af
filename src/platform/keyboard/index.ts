import { Keyboard as System } from 'react-native';
import type { Keyboard } from './types';

export const keyboard: Keyboard = {
  onChange: (listener) => {
    const shown = System.addListener('keyboardDidShow', () => listener(true));
    const hidden = System.addListener('keyboardDidHide', () => listener(false));
    return () => {
      shown.remove();
      hidden.remove();
    };
  },
};
