import { fireEvent, render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { triggerHaptic } from '@/services/haptics';
import { TopTabNavigation } from './TopTabNavigation';

jest.mock('@/services/haptics', () => ({
  HapticEvents: { TAB_SWITCH: 'TAB_SWITCH' },
  triggerHaptic: jest.fn(),
}));

test('tells of the page shown, ticks only for another tab, and draws lazy pages when they are first shown', () => {
  const indexChanged = jest.fn();
  const page = (name: string) => <Text>{name}</Text>;
  const hidden = { includeHiddenElements: true };
  render(
    <TopTabNavigation
      routes={['Active', 'Vouchers', 'Expired']}
      scenes={{ first: page('one'), second: page('two'), third: page('three') }}
      startIndex={2}
      indexChanged={indexChanged}
      isLazy
      lazyPlaceHolder={() => page('wait')}
    />,
  );
  expect(indexChanged.mock.calls).toEqual([[2]]);
  expect(screen.getAllByText('wait', hidden)).toHaveLength(2);

  fireEvent.press(screen.getByRole('tab', { name: 'Expired', selected: true }));
  expect(triggerHaptic).not.toHaveBeenCalled();
  fireEvent.press(screen.getByRole('tab', { name: 'Active' }));
  expect(triggerHaptic).toHaveBeenCalledTimes(1);
  expect(indexChanged.mock.calls).toEqual([[2], [0]]);
  expect(screen.getByText('one')).toBeTruthy();
  expect(screen.getByText('three', hidden)).toBeTruthy();
});

test('keeps the width of its pages while a browser gives them none, under another screen', () => {
  render(<TopTabNavigation routes={['Active', 'Expired']} scenes={{ first: <Text>one</Text> }} />);
  const page = () => screen.getByText('one').parent?.parent;
  for (const width of [320, 0]) {
    fireEvent(screen.getByText('one'), 'layout', { nativeEvent: { layout: { width } } });
    expect(page()).toHaveStyle({ width: 320 });
  }
});
