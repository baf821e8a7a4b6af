import { useRef, useState } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import { Button } from '@/designSystem/buttons/Button';
import { BottomPanel } from '@/designSystem/panels/BottomPanel';
import { DateAndTime } from '@/designSystem/pickers/DateAndTime';
import { spacing } from '@/designSystem/theme/spacing';
import { translate } from '@/i18n/translate';
import { focusElement } from '@/services/accessibility';
import { HapticEvents, triggerHaptic } from '@/services/haptics';
import { type Instant, readDate } from '@/utils/dates/date';
import { getDateTextRP } from '../../rules/days';
import { say } from '../../rules/spoken/words';
import { DatePickerOptions } from './DatePickerOptions';
import { SegmentedControl } from './SegmentedControl';

export type DateChoice = { date: Instant; searchOnArrival: boolean };

type Props = {
  /** What the panel opens with; it is closed without. */
  data: DateChoice | null;
  /** What the listed trips were searched for. Where nobody chose it, the data has moved on with the clock. */
  searchedDate: Instant | null;
  locale: string;
  /** Only for a choice that differs from the data, or from what was searched for. */
  onSubmit: (choice: DateChoice) => void;
  /** Asks the owner to clear `data`, after a choice too. */
  onCancel: () => void;
};

const isSameChoice = (one: DateChoice, other: DateChoice) =>
  one.searchOnArrival === other.searchOnArrival && readDate(one.date).isSame(other.date, 'minute');

/** The panel in which travellers say when they want to leave or to arrive. */
export function DateTimePickerRouteplanner({ data, searchedDate, locale, onSubmit, onCancel }: Props) {
  const segments = useRef<ViewInstance>(null);
  // The choice outlives the data, for the panel still shows it on its way out.
  const [form, setForm] = useState<{ opened: DateChoice; choice: DateChoice }>();
  if (data && data !== form?.opened) setForm({ opened: data, choice: data });
  if (!form) return null;

  const { opened, choice } = form;
  const isUnchanged =
    isSameChoice(choice, opened) && isSameChoice(choice, { ...opened, date: searchedDate ?? opened.date });
  const choose = (change: Partial<DateChoice>) => setForm({ opened, choice: { ...choice, ...change } });

  const chooseSegment = (searchOnArrival: boolean) => {
    if (searchOnArrival !== choice.searchOnArrival) triggerHaptic(HapticEvents.SEGMENTED_CONTROL);
    choose({ searchOnArrival });
  };

  const submit = (chosen: DateChoice) => {
    triggerHaptic(HapticEvents.RP_CONFIRMATION_UPDATED_DATE);
    // The panel shows no seconds, and those of the clock would lose the train that leaves at that very minute.
    onSubmit({ ...chosen, date: readDate(chosen.date).startOf('minute').valueOf() });
    onCancel();
  };

  const done = (
    <Button
      type="primary"
      text={translate('global.buttons.done')}
      style={styles.done}
      onPress={() => (isUnchanged ? onCancel() : submit(choice))}
    />
  );

  return (
    <BottomPanel
      accessibilityLabel={translate('global.datePickerTitle')}
      isVisible={data !== null}
      onClose={onCancel}
      footer={done}
      onModalShow={() => focusElement(segments)}
    >
      <View style={styles.content}>
        <SegmentedControl
          ref={segments}
          searchOnArrival={choice.searchOnArrival}
          onChange={chooseSegment}
          accessibilityLabel={say('datepicker')}
        />
        <DateAndTime
          date={choice.date}
          dateText={getDateTextRP(choice.date)}
          locale={locale}
          onChange={(date) => choose({ date })}
        />
        <DatePickerOptions
          // Whoever wants to arrive now is late: all their trains have gone.
          setDate={(date, isNow) => submit({ date, searchOnArrival: choice.searchOnArrival && !isNow })}
        />
      </View>
    </BottomPanel>
  );
}

const styles = StyleSheet.create({
  content: {
    gap: spacing['spacing-04'],
    paddingHorizontal: spacing['spacing-05'],
    paddingTop: spacing['spacing-05'],
  },
  done: { marginTop: spacing['spacing-04'], marginHorizontal: spacing['spacing-05'], marginBottom: 0 },
});
