import { fireEvent, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import { place } from '@/platform/screenReader/place';
import { CheckBoxSelection } from './CheckBoxSelection';
import { readAsOne } from './readAsOne';
import { Switch, type SwitchHandle } from './Switch';

test.each([
  [false, [[false], [false]]],
  [true, []],
])('a switch that is on, disabled %s, reports %j', (disabled, reports) => {
  const onValueChange = jest.fn();
  const handle = createRef<SwitchHandle>();
  render(
    <Switch
      ref={handle}
      accessible
      value
      disabled={disabled}
      onValueChange={onValueChange}
      testID="switch"
    />,
  );

  handle.current?.toggleElement();
  // The screen reader's double tap.
  const wrapper = screen.getAllByRole('switch')[0];
  wrapper?.props.onAccessibilityTap?.();

  expect(onValueChange.mock.calls).toEqual(reports);
  expect(wrapper).toHaveProp('aria-disabled', disabled);
});

test('disabled check boxes report nothing', () => {
  const onSelect = jest.fn();
  const boxes = (disabled: boolean) => (
    <CheckBoxSelection
      items={['Bus', 'Tram']}
      selectedIndexes={[1]}
      onSelect={onSelect}
      disabled={disabled}
    />
  );
  const { rerender } = render(boxes(true));
  fireEvent.press(screen.getByRole('checkbox', { name: 'Tram', checked: true, disabled: true }));
  expect(onSelect).not.toHaveBeenCalled();
  rerender(boxes(false));
  fireEvent.press(screen.getByRole('checkbox', { name: 'Tram', checked: true }));
  expect(onSelect).toHaveBeenCalledWith(1);
});

test("an iPhone's double tap presses a row that is read as one, and is none of its named actions", () => {
  const [press, change] = [jest.fn(), jest.fn()];
  const row = readAsOne({ accessibilityLabel: 'Girolane' }, [
    { name: 'activate', act: press },
    { name: 'change', label: 'Edit', act: change },
  ]);
  row.onAccessibilityTap?.();
  expect(press).toHaveBeenCalledTimes(1);
  expect(row.accessibilityActions).toEqual([{ name: 'change', label: 'Edit' }]);

  // A panel that opens now leads back to the row.
  const currentTarget = {};
  row.onAccessibilityAction?.({ nativeEvent: { actionName: 'change' }, currentTarget } as never);
  expect(change).toHaveBeenCalledTimes(1);
  expect(place.last()).toBe(currentTarget);
});
