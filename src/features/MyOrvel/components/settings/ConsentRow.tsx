import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { SwitchRow, spacing } from '@/designSystem';
import { Cell } from '../Cell';

export const ConsentRow = (props: ComponentProps<typeof SwitchRow>) => (
  <Cell isFirst>
    <View style={styles.row}>
      <SwitchRow {...props} textSize="H17" maxFontSizeMultiplier={2.7} />
    </View>
  </Cell>
);

// The switch's row brings the cell's room above and below itself, where it can be pressed.
const styles = StyleSheet.create({ row: { flex: 1, marginVertical: -spacing['spacing-04'] } });
