import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTheme } from '@/designSystem';

/** Sets a row of products off from the next. */
export const QuoteFrame = ({ children }: PropsWithChildren) => (
  <View style={[styles.frame, { borderBottomColor: useTheme().colors.cell_separator_01 }]}>{children}</View>
);

const styles = StyleSheet.create({ frame: { borderBottomWidth: StyleSheet.hairlineWidth } });
