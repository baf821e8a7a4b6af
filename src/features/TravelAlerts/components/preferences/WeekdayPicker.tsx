/*
 * Draws the seven days as checkboxes, of which those can be pressed on which the trip runs. The
 * plan belongs to the parent: a press builds a new plan with one day flipped and hands it up, and
 * the box changes when that plan comes back as a prop. The service days are turned into a flag per
 * day that enables or disables its cell.
 */
import { useMemo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { CheckBox, fonts, H14, spacing, useTheme } from '@/designSystem';
import { onKeys } from '@/designSystem/inputs/onKeys';
import type { ServiceDays } from '@/features/RoutePlanner/records';
import { getDayTranslation, type Weekday, weekdays } from '@/i18n/dayNames';
import { translate } from '@/i18n/translate';
import { fontMultiplierIsBelowThreshold } from '@/services/accessibility';
import { HapticEvents, triggerHaptic } from '@/services/haptics';
import type { WeekPlanning } from '../../records';
import { parseWeekPlanningTemplate } from '../../rules/serviceDays';

/**
 * The two flags are independent: isOn comes from the plan and isDisabled from the days of service.
 */
type CellProps = { day: Weekday; isOn: boolean; isDisabled: boolean; onPress: () => void };

/**
 * The cell as a whole is the checkbox, with the press, the role and the state. The CheckBox inside
 * is there to be seen: it takes no touches and is hidden from screen readers on both platforms, so
 * that a day is not met twice. The space key is bound as long as the cell is enabled.
 */
function Cell({ day, isOn, isDisabled, onPress }: CellProps) {
  const { primary_01, text_01 } = useTheme().colors;
  return (
    <Pressable
      style={[
        styles.cell,
        fontMultiplierIsBelowThreshold(1.3) ? styles.seventh : styles.quarter,
        isDisabled && styles.dimmed,
      ]}
      disabled={isDisabled}
      onPress={onPress}
      {...(!isDisabled && onKeys({ ' ': onPress }))}
      accessibilityRole="checkbox"
      accessibilityLabel={getDayTranslation(day)}
      aria-checked={isOn}
      aria-disabled={isDisabled}
    >
      <H14 fontFamily={fonts.book} color={isOn ? primary_01 : text_01} maxFontSizeMultiplier={2}>
        {getDayTranslation(day, true)}
      </H14>
      <View pointerEvents="none">
        <CheckBox
          checked={isOn}
          disabled={isDisabled}
          accessibilityElementsHidden
          importantForAccessibility="no-hide-descendants"
        />
      </View>
    </Pressable>
  );
}

type Props = {
  weekPlanning: WeekPlanning;
  serviceDays: readonly ServiceDays[];
  onChange: (weekPlanning: WeekPlanning) => void;
};

/** The seven days, of which those can be chosen on which the trip runs. */
export function WeekdayPicker({ weekPlanning, serviceDays, onChange }: Props) {
  const { text_02 } = useTheme().colors;
  // Worked out again when serviceDays is another array, and not for each day that is pressed.
  const runs = useMemo(() => parseWeekPlanningTemplate(serviceDays), [serviceDays]);
  const flip = (day: Weekday) => {
    triggerHaptic(HapticEvents.CHECK_CHECKBOX);
    // A copy with one day changed, so that the parent gets a new object and the plan in the props
    // stays as it was. A day that was false becomes true, and the other six keep their values.
    onChange({ ...weekPlanning, [day]: !weekPlanning[day] });
  };

  return (
    <>
      <H14 fontFamily={fonts.medium} color={text_02} maxFontSizeMultiplier={2.4}>
        {translate('settings.dayOfReceivingAlerts')}
      </H14>
      <View style={styles.week}>
        {weekdays.map((day) => (
          <Cell
            key={day}
            day={day}
            isOn={weekPlanning[day]}
            isDisabled={!runs[day]}
            onPress={() => flip(day)}
          />
        ))}
      </View>
    </>
  );
}

/**
 * In letters of moderate size the seven cells share one row equally. In larger ones each takes a
 * quarter of the width, so that they wrap into a row of four and a row of three.
 */
const styles = StyleSheet.create({
  week: { flexDirection: 'row', flexWrap: 'wrap', marginVertical: spacing['spacing-02'] },
  cell: { alignItems: 'center', gap: spacing['spacing-03'], paddingVertical: spacing['spacing-03'] },
  seventh: { flex: 1 },
  quarter: { width: '25%' },
  dimmed: { opacity: 0.5 },
});
