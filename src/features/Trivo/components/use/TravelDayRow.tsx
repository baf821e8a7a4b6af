import { StyleSheet, View } from 'react-native';
import { fonts, H15, spacing, useTheme } from '@/designSystem';
import { CalendarPicker } from '@/designSystem/pickers/CalendarPicker';
import { readDate } from '@/utils/dates/date';
import { toDateString } from '@/utils/dates/format';
import type { VoucherUse } from '../../hooks/useVoucherUse';
import { getValidityDates } from '../../rules/validityDates';

/** The day from which a product is to hold, beside what it is for. */
export function TravelDayRow({ title, use }: { title: string; use: VoucherUse }) {
  const { text_01, link_01 } = useTheme().colors;
  const { startValidityDate, endValidityDate } = getValidityDates(use.offer);
  return (
    <View style={styles.row}>
      <H15 fontFamily={fonts.book} color={text_01} style={styles.title}>
        {title}
      </H15>
      <CalendarPicker
        currentDate={readDate(use.day)}
        minDate={readDate(startValidityDate)}
        maxDate={readDate(endValidityDate)}
        enabledDates={use.days}
        formatString="DD MMM, YYYY"
        textStyle={{ color: link_01 }}
        onChange={(picked) => use.setDay(toDateString(picked))}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: spacing['spacing-03'],
  },
  title: { flexShrink: 1 },
});
