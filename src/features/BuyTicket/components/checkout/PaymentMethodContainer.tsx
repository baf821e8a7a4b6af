/*
 * Lays out a checkout row with a picture, a title, an optional subtitle and an optional action,
 * and describes it to screen readers as a single element. Whether cellAction is given decides most
 * of it: with it the row is spoken as a button and shows a pressable text, without it the row is
 * plain text. The font scale then chooses between a side-by-side layout and a stacked one.
 */
import type { Ref } from 'react';
import {
  Image,
  type ImageSourcePropType,
  Pressable,
  StyleSheet,
  View,
  type ViewInstance,
} from 'react-native';
import { fonts, H14, H15, spacing, useTheme } from '@/designSystem';
import { partOfOne, readAsOne } from '@/designSystem/selection/readAsOne';
import { fontMultiplierIsBelowThreshold } from '@/services/accessibility';

type Props = {
  /**
   * Attached to the outermost view, so a parent can reach the whole row.
   */
  ref?: Ref<ViewInstance>;
  icon: ImageSourcePropType;
  title: string;
  subtitle?: string;
  /** The traveller has tried to pay without it: the subtitle says why that can't be. */
  isMissed?: boolean;
  /**
   * Drawn only together with cellAction; alone it has no effect.
   */
  actionTitle?: string;
  cellAction?: () => void;
};

/** A row of the checkout: what is chosen or on offer, and the way to change it. */
export function PaymentMethodContainer(props: Props) {
  const { ref, icon, title, subtitle, isMissed, actionTitle, cellAction } = props;
  // A missed choice changes the subtitle's colour and nothing else, so the subtitle itself has to
  // carry the reason.
  const { text_01, text_02, error_text_02, primary_01, link_pressed_01, cell_separator_01 } =
    useTheme().colors;
  // With large texts the picture gives its room to the words, and the action stands under them.
  const isCompact = fontMultiplierIsBelowThreshold(1.5);
  // Serves twice: as the spoken name of the row, and as the hint of the inner button, whose
  // visible text doesn't say what it would change.
  const label = `${title}, ${subtitle ?? ''}`;
  // Both entries run the same callback. The named one offers the action under its visible title,
  // and 'activate' answers the screen reader's usual double tap. Without cellAction this is
  // undefined, which also makes the role 'text'.
  const actions = cellAction && [
    { name: 'action', label: actionTitle, act: cellAction },
    { name: 'activate', act: cellAction },
  ];

  return (
    <View
      ref={ref}
      style={[styles.cell, { borderBottomColor: cell_separator_01 }]}
      {...readAsOne(
        { accessibilityLabel: label, accessibilityRole: actions ? 'button' : 'text' },
        actions ?? [],
      )}
    >
      <View style={isCompact && styles.row} {...partOfOne}>
        {isCompact && <Image source={icon} style={styles.icon} resizeMode="contain" aria-hidden />}
        <View style={[styles.texts, isCompact && styles.fill]}>
          <H15 fontFamily={fonts.bold} color={text_01}>
            {title}
          </H15>
          {subtitle ? (
            <H14 fontFamily={fonts.book} color={isMissed ? error_text_02 : text_02}>
              {subtitle}
            </H14>
          ) : null}
        </View>
        {cellAction && (
          <Pressable
            role="button"
            accessibilityHint={label}
            onPress={() => cellAction()}
            style={[styles.action, isCompact && styles.besideTexts]}
          >
            {({ pressed }) => (
              <H14
                fontFamily={fonts.bold}
                color={pressed ? link_pressed_01 : primary_01}
                style={isCompact && styles.atTheEnd}
              >
                {actionTitle}
              </H14>
            )}
          </Pressable>
        )}
      </View>
    </View>
  );
}

/**
 * The action is at least 44 by 44 to stay easy to hit. Beside the texts it takes no more than a
 * third of the row, so a long action title wraps and leaves room for the subtitle.
 */
const styles = StyleSheet.create({
  cell: {
    minHeight: 68,
    justifyContent: 'center',
    paddingHorizontal: spacing['spacing-05'],
    paddingVertical: spacing['spacing-04'],
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing['spacing-04'] },
  icon: { width: 30, height: 30 },
  texts: { gap: spacing['spacing-01'] },
  fill: { flex: 1 },
  action: { minWidth: 44, minHeight: 44, justifyContent: 'center' },
  besideTexts: { maxWidth: '33%' },
  atTheEnd: { textAlign: 'right' },
});
