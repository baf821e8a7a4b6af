import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View, type ViewProps } from 'react-native';
import { CheckBox, fonts, H15, spacing, useTheme } from '@/designSystem';
import { onKeys } from '@/designSystem/inputs/onKeys';
import { fontScale } from '@/platform/device';

export type CheckProps = { isChecked: boolean; disabled: boolean; onToggle: () => void };

type CheckRowProps = CheckProps &
  Pick<ViewProps, 'accessibilityActions' | 'onAccessibilityAction'> & {
    sentence: string;
    /** The sentence as it is drawn, where it holds links. */
    children?: ReactNode;
  };

const unspokenOnPhones = {
  accessibilityElementsHidden: true,
  importantForAccessibility: 'no-hide-descendants',
} as const;

/**
 * A check box as wide as its row. The sentence lies over it and not in it: within a check box a browser would
 * keep links from screen readers.
 */
export function CheckRow({ isChecked, disabled, onToggle, sentence, children, ...actions }: CheckRowProps) {
  const { text_01 } = useTheme().colors;
  return (
    <View style={styles.row}>
      <Pressable
        {...actions}
        // Level with the first line, however large its letters.
        style={[styles.box, { paddingTop: 2 + 9 * fontScale() }]}
        disabled={disabled}
        onPress={onToggle}
        {...(!disabled && onKeys({ ' ': onToggle }))}
        accessibilityRole="checkbox"
        accessibilityLabel={sentence}
        aria-checked={isChecked}
      >
        <CheckBox checked={isChecked} disabled={disabled} onSelect={onToggle} {...unspokenOnPhones} />
      </Pressable>
      <H15
        style={styles.sentence}
        fontFamily={fonts.book}
        color={text_01}
        onPress={disabled ? undefined : onToggle}
        suppressHighlighting
        {...(children ? unspokenOnPhones : { 'aria-hidden': true })}
      >
        {children ?? sentence}
      </H15>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 44, marginBottom: spacing['spacing-03'], justifyContent: 'center' },
  box: { position: 'absolute', inset: 0 },
  sentence: { marginLeft: 34, marginVertical: spacing['spacing-04'] },
});
