import type { ReactNode } from 'react';
import { KeyboardAvoidingView, StyleSheet } from 'react-native';
import { isIos } from '@/platform/device';

/** Fills the room that the keyboard leaves. */
export const AboveKeyboard = ({ children }: { children: ReactNode }) => (
  <KeyboardAvoidingView
    style={styles.fill}
    behavior={isIos ? 'padding' : 'height'}
    keyboardVerticalOffset={isIos ? 25 : 0}
  >
    {children}
  </KeyboardAvoidingView>
);

const styles = StyleSheet.create({ fill: { flex: 1 } });
