import type { ReactNode } from 'react';
import { KeyboardAvoidingView, StyleSheet } from 'react-native';
import { isIos } from '@/platform/device';
import { useKeyboardRoom } from './useKeyboard';

type Props = { children: ReactNode; androidOffset?: number };

/** Fills the room that the keyboard leaves. */
export const AboveKeyboard = ({ children, androidOffset = 0 }: Props) => (
  <KeyboardAvoidingView
    style={styles.fill}
    {...useKeyboardRoom()}
    keyboardVerticalOffset={isIos ? 25 : androidOffset}
  >
    {children}
  </KeyboardAvoidingView>
);

const styles = StyleSheet.create({ fill: { flex: 1 } });
