/*
 * Lists passes in a bottom panel and reports the one that is pressed. The trip's start time goes
 * down to each row, which uses it both to decide whether the pass can be chosen and to word its
 * description. A press on a usable row runs back up through the picker, which gives haptic
 * feedback before calling onSelect. The picker keeps no state of its own: the caller decides when
 * it is visible.
 */
import { Pressable, ScrollView, StyleSheet } from 'react-native';
import { fonts, H14, H17, spacing, useTheme } from '@/designSystem';
import { BottomPanel } from '@/designSystem/panels/BottomPanel';
import type { Receivable } from '@/features/Sales/records/orders';
import { receivableCanBeUsed } from '@/features/Sales/rules/validity';
import { translate } from '@/i18n/translate';
import { useWindowSize } from '@/platform/device';
import { HapticEvents, triggerHaptic } from '@/services/haptics';
import type { Instant } from '@/utils/dates/date';
import { describePass } from '../rules/passes';

type RowProps = { pass: Receivable; tripStart: Instant; onPress: () => void };

function PassRow({ pass, tripStart, onPress }: RowProps) {
  const { colors } = useTheme();
  // Judged at the start of the trip, not at the present moment. The result both disables the press
  // and dims the row, so the two cannot disagree.
  const isUsable = receivableCanBeUsed(tripStart)(pass);
  return (
    <Pressable
      role="button"
      disabled={!isUsable}
      onPress={onPress}
      style={({ pressed }) => [
        styles.row,
        { borderColor: colors.cell_separator_01 },
        (pressed || !isUsable) && styles.dimmed,
      ]}
    >
      <H17 fontFamily={fonts.medium} color={colors.text_01}>
        {(pass.product ?? pass.trivoProduct)?.name}
      </H17>
      <H14 color={colors.text_02}>{describePass(pass, tripStart)}</H14>
    </Pressable>
  );
}

type Props = {
  passes: readonly Receivable[];
  /** A pass that does not hold then is listed, but cannot be chosen. */
  tripStart: Instant;
  visible: boolean;
  /**
   * Choosing a pass does not call onClose, so the caller has to hide the panel itself if it should
   * go away.
   */
  onSelect: (pass: Receivable) => void;
  onClose: () => void;
};

/** Asks which of several passes a trip is to be made on. */
export function PassPicker({ passes, tripStart, visible, onSelect, onClose }: Props) {
  const { height } = useWindowSize();
  const title = translate('purchases.passPicker.title');

  const select = (pass: Receivable) => {
    triggerHaptic(HapticEvents.TRIP_SELECT_MULTI);
    onSelect(pass);
  };

  // The list takes at most half the window height, so 400 of 800, and scrolls beyond that.
  return (
    <BottomPanel isVisible={visible} headerText={title} onClose={onClose}>
      <ScrollView style={{ maxHeight: height / 2 }} nestedScrollEnabled>
        {passes.map((pass) => (
          <PassRow key={pass.id} pass={pass} tripStart={tripStart} onPress={() => select(pass)} />
        ))}
      </ScrollView>
    </BottomPanel>
  );
}

const styles = StyleSheet.create({
  row: {
    gap: spacing['spacing-01'],
    paddingVertical: spacing['spacing-04'],
    paddingHorizontal: spacing['spacing-05'],
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  dimmed: { opacity: 0.5 },
});
