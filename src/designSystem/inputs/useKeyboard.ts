import { useEffect, useState } from 'react';
import type { KeyboardAvoidingViewProps } from 'react-native';
import { isIos } from '@/platform/device';
import { keyboard } from '@/platform/keyboard';

export function useKeyboardShown(): boolean {
  const [isShown, setShown] = useState(false);
  useEffect(() => keyboard.onChange(setShown), []);
  return isShown;
}

/** For a `KeyboardAvoidingView`: Android's would leave room for the phone's bars once the keyboard has gone. */
export function useKeyboardRoom(): KeyboardAvoidingViewProps {
  const isShown = useKeyboardShown();
  return { behavior: 'padding', enabled: isIos || isShown };
}
