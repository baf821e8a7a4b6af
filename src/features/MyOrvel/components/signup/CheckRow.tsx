import type { ReactNode, Ref } from 'react';
import { Pressable, StyleSheet, View, type ViewInstance, type ViewProps } from 'react-native';
import { CheckBox, fonts, H14, H15, spacing, useTheme } from '@/designSystem';
import { onKeys } from '@/designSystem/inputs/onKeys';
import { fontScale } from '@/platform/device';

export type CheckProps = { isChecked: boolean; disabled: boolean; onToggle: () => void };

type CheckRowProps = CheckProps &
  Pick<ViewProps, 'accessibilityActions' | 'onAccessibilityAction'> & {
    sentence: string;
    /** The sentence as it is drawn, where it holds links. */
    children?: ReactNode;
    /** Stands under the sentence. */
    error?: string;
    /** Reaches the check box. */
    ref?: Ref<ViewInstance>;
  };

const unspokenOnPhones = {
  accessibilityElementsHidden: true,
  importantForAccessibility: 'no-hide-descendants',
} as const;

/**
 * A check box as wide as its row. The sentence lies over it and not in it: within a check box a browser would
 * keep links from screen readers.
 */
export function CheckRow({
  ref,
  isChecked,
  disabled,
  onToggle,
  sentence,
  children,
  error,
  ...actions
}: CheckRowProps) {
  const { text_01, error_text_02 } = useTheme().colors;
  return (
    <View style={styles.row}>
      <Pressable
        {...actions}
        ref={ref}
        // Level with the first line, however large its letters.
        style={[styles.box, { paddingTop: 2 + 9 * fontScale() }]}
        disabled={disabled}
        onPress={onToggle}
        {...(!disabled && onKeys({ ' ': onToggle }))}
        accessibilityRole="checkbox"
        accessibilityLabel={sentence}
        accessibilityHint={error}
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
      {error ? (
        <H14 style={styles.error} fontFamily={fonts.book} color={error_text_02} aria-hidden>
          {error}
        </H14>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { minHeight: 44, marginBottom: spacing['spacing-03'], justifyContent: 'center' },
  box: { position: 'absolute', inset: 0 },
  sentence: { marginLeft: 34, marginVertical: spacing['spacing-04'] },
  // A press on it is one on the row.
  error: { marginLeft: 34, marginBottom: spacing['spacing-04'], pointerEvents: 'none' },
});
