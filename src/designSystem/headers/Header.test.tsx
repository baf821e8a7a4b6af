import { NavigationContext } from '@react-navigation/native';
import { act, render } from '@testing-library/react-native';
import { createRef } from 'react';
import { type AccessibilityProps, Text, type ViewInstance } from 'react-native';
import { statusBar } from '@/platform/statusBar';
import { Header, type HeaderProps } from './Header';

jest.mock('@/platform/statusBar', () => ({ statusBar: { set: jest.fn() } }));

test('colours the status bar like the bar, and only when that changes', () => {
  const { rerender } = render(<Header textTitle="Trips" />);
  rerender(<Header textTitle="Trip" />);
  expect(statusBar.set).toHaveBeenCalledTimes(1);
  rerender(<Header textTitle="Trip" styleContainer={{ backgroundColor: '#123456' }} />);
  expect(statusBar.set).toHaveBeenLastCalledWith({ backgroundColor: '#123456', light: true });
});

test('leaves the status bar alone while another screen lies over its own', () => {
  let isFocused = false;
  const listeners: (() => void)[] = [];
  const navigation = {
    isFocused: () => isFocused,
    addListener: (event: string, listener: () => void) => {
      if (event === 'focus') listeners.push(listener);
      return () => {};
    },
  };
  render(
    <NavigationContext value={navigation as never}>
      <Header textTitle="Trips" />
    </NavigationContext>,
  );
  expect(statusBar.set).not.toHaveBeenCalled();
  act(() => {
    isFocused = true;
    for (const listener of listeners) listener();
  });
  expect(statusBar.set).toHaveBeenCalledTimes(1);
});

const arrow = <Text>arrow</Text>;
test.each<[string, HeaderProps, string | undefined]>([
  [
    'the left button',
    {
      leftButtonContent: arrow,
      onPressLeftButton: () => {},
      leftButtonA11y: { accessibilityLabel: 'Back' },
      textTitle: 'Trips',
    },
    'Back',
  ],
  [
    'nothing without the left button that it belongs to',
    { onPressLeftButton: () => {}, textTitle: 'Trips' },
    undefined,
  ],
  [
    'the title',
    { textTitle: 'Trips', titleA11y: { accessibilityLabel: 'Your trips' }, textRightButton: 'Done' },
    'Your trips',
  ],
  ['the right button', { textRightButton: 'Done', rightButtonA11y: { accessibilityLabel: 'Done' } }, 'Done'],
])('its reference reaches %s', (_, props, label) => {
  const header = createRef<ViewInstance>();
  render(<Header ref={header} {...props} />);
  const drawn = header.current as unknown as { props: AccessibilityProps } | null;
  expect(drawn?.props.accessibilityLabel).toBe(label);
});
