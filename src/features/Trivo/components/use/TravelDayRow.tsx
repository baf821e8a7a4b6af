import { StyleSheet, View } from 'react-native';
import { fonts, H15, spacing, useTheme } from '@/designSystem';
import { CalendarPicker } from '@/designSystem/pickers/CalendarPicker';
import type { EnabledRange } from '@/designSystem/pickers/enabledDates';
import { readDate } from '@/utils/dates/date';
import { toDateString } from '@/utils/dates/format';
import type { TrivoOffer } from '../../records';
import { getValidityDates } from '../../rules/validityDates';

type Props = {
  title: string;
  offer: TrivoOffer;
  /** "YYYY-MM-DD" */
  day: string;
  /** Without them, each on which the offer holds. */
  enabledDays?: readonly EnabledRange[];
  onChange: (day: string) => void;
};

/** The day from which a product is to hold, beside what it is for. */
export function TravelDayRow({ title, offer, day, enabledDays, onChange }: Props) {
  const { text_01, link_01 } = useTheme().colors;
  const { startValidityDate, endValidityDate } = getValidityDates(offer);
  return (
    <View style={styles.row}>
      <H15 fontFamily={fonts.book} color={text_01} style={styles.title}>
        {title}
      </H15>
      <CalendarPicker
        currentDate={readDate(day)}
        minDate={readDate(startValidityDate)}
        maxDate={readDate(endValidityDate)}
        enabledDates={enabledDays ?? [[startValidityDate, endValidityDate]]}
        formatString="DD MMM, YYYY"
        textStyle={{ color: link_01 }}
        onChange={(picked) => onChange(toDateString(picked))}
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
