import { fireEvent, render, screen } from '@testing-library/react-native';
import { TextInput } from 'react-native';
import { Input, type InputProps } from './Input';

function show(props: Partial<InputProps>) {
  const onChangeText = jest.fn();
  const field = (more: Partial<InputProps>) => (
    <Input testID="field" style={{}} onChangeText={onChangeText} {...props} {...more} />
  );
  const { rerender } = render(field({}));
  return {
    reports: () => onChangeText.mock.calls.flat(),
    text: () => screen.getByTestId('field').props.value,
    redraw: (more: Partial<InputProps>) => rerender(field(more)),
  };
}

test('keeps its own text until it is cleared, and then takes the focus again', () => {
  jest.useFakeTimers();
  const { text, reports, redraw } = show({ value: 'Quelmar' });
  const { focus } = screen.UNSAFE_getByType(TextInput).instance;
  redraw({ value: 'Zevrany' });
  expect(text()).toBe('Quelmar');

  fireEvent.press(screen.getByRole('button', { name: 'Clear' }));
  expect([text(), reports()]).toEqual(['', ['']]);
  expect(focus).not.toHaveBeenCalled();
  jest.advanceTimersByTime(100);
  expect(focus).toHaveBeenCalledTimes(1);

  fireEvent.press(screen.getByRole('button', { name: 'Clear' }));
  screen.unmount();
  jest.advanceTimersByTime(100);
  expect(focus).toHaveBeenCalledTimes(1);
  jest.useRealTimers();
});

test('clearOnTap empties the field at each focus', () => {
  const { text, reports } = show({ value: 'Quelmar', clearOnTap: true });
  fireEvent(screen.getByTestId('field'), 'focus');
  fireEvent(screen.getByTestId('field'), 'focus');
  expect(text()).toBe('');
  expect(reports()).toEqual(['', '']);
});

test('a disabled field reports nothing', () => {
  const onFocus = jest.fn();
  const { reports } = show({ disabled: true, clearOnTap: true, onFocus });
  fireEvent(screen.getByTestId('field'), 'focus');
  fireEvent.changeText(screen.getByTestId('field'), 'x');
  expect([onFocus.mock.calls, reports()]).toEqual([[], []]);
});
