import { act, fireEvent, render, screen } from '@testing-library/react-native';
import dayjs from 'dayjs';
import { Text } from 'react-native';
import { DatePicker } from './DatePicker.tsx';
import { MonthCalendar } from './MonthCalendar';

const mockDialog = jest.fn();
jest.mock('@react-native-community/datetimepicker', () => (props: object) => {
  mockDialog(props);
  return null;
});

const date = new Date(2026, 4, 14, 10, 30);
const dateField = (onChange: (date: Date) => void) => (
  <DatePicker date={date} onChange={onChange} component={<Text>day</Text>} accessibilityLabel="Day" />
);

test('leaving the date dialog without a choice reports nothing', () => {
  const onChange = jest.fn();
  render(dateField(onChange));
  const field = screen.getByRole('button', { name: 'Day' });

  fireEvent.press(field);
  act(() => mockDialog.mock.lastCall[0].onDismiss());
  expect(onChange).not.toHaveBeenCalled();
  expect(field.props.accessibilityValue.text).toBe('');

  fireEvent.press(field);
  act(() => mockDialog.mock.lastCall[0].onValueChange({}, date));
  expect(onChange).toHaveBeenCalledWith(date);
  expect(field.props.accessibilityValue.text).toBe('14/05/2026');
});

test('an open date dialog is left alone while the screen below it changes, and answers that screen', () => {
  const { rerender } = render(dateField(() => {}));
  fireEvent.press(screen.getByRole('button', { name: 'Day' }));
  const onChange = jest.fn();
  rerender(dateField(onChange));

  const [[opened], [redrawn]] = mockDialog.mock.calls;
  expect(redrawn.onValueChange).toBe(opened.onValueChange);
  expect(redrawn.onDismiss).toBe(opened.onDismiss);
  act(() => opened.onValueChange({}, date));
  expect(onChange).toHaveBeenCalledWith(date);
});

test('a month begins on Monday and offers the days between the bounds that are not disabled', () => {
  const onDayPress = jest.fn();
  render(
    <MonthCalendar
      current={dayjs('2026-02-18')}
      minDate={dayjs('2026-02-16T15:00')}
      maxDate={dayjs('2026-02-20T09:00')}
      markedDates={{ '2026-02-17': { disabled: true } }}
      onDayPress={onDayPress}
    />,
  );
  const days = screen.getAllByRole('button', { name: / 2026$/ });
  for (const day of days) fireEvent.press(day);
  expect(onDayPress.mock.calls.map(([day]) => day.format('YYYY-MM-DD'))).toEqual([
    '2026-02-16',
    '2026-02-18',
    '2026-02-19',
    '2026-02-20',
  ]);
  const weekdays = screen.getAllByText(/^[A-Z][a-z]$/, { includeHiddenElements: true });
  expect(weekdays.map(({ props }) => props.children)).toEqual(['Mo', 'Tu', 'We', 'Th', 'Fr', 'Sa', 'Su']);
});
