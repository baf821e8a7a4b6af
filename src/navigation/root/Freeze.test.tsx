import { setTimeout as pause } from 'node:timers/promises';
import { render } from '@testing-library/react-native';
import { Profiler, useSyncExternalStore } from 'react';
import { Freeze } from './Freeze';

function createScreen() {
  let [value, tell] = [0, () => {}];
  const subscribe = (listener: () => void) => {
    tell = listener;
    return () => {};
  };
  const Screen = jest.fn(() => {
    useSyncExternalStore(subscribe, () => value);
    return null;
  });
  function change() {
    value++;
    tell();
  }
  return { Screen, change };
}

// In `act` React would try on and on without a pause, so this takes real time.
test('frozen screens that change one after the other are not drawn, and come to rest', async () => {
  const screens = [createScreen(), createScreen()] as const;
  const onCommit = jest.fn();
  const tree = (isFrozen: boolean) => (
    <Profiler id="screens" onRender={onCommit}>
      {screens.map(({ Screen }, position) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: they never move
        <Freeze key={position} isFrozen={isFrozen}>
          <Screen />
        </Freeze>
      ))}
    </Profiler>
  );
  const { rerender } = await render(tree(false));
  await rerender(tree(true));

  jest.replaceProperty(
    globalThis as { IS_REACT_ACT_ENVIRONMENT?: boolean },
    'IS_REACT_ACT_ENVIRONMENT',
    false,
  );
  // Right after hiding something, React holds its tries back.
  await pause(400);
  onCommit.mockImplementationOnce(screens[1].change);
  screens[0].change();

  const isAtRest = async () => {
    onCommit.mockClear();
    await pause(250);
    return onCommit.mock.calls.length === 0;
  };
  expect((await isAtRest()) || (await isAtRest()) || (await isAtRest()) || (await isAtRest())).toBe(true);
  for (const { Screen } of screens) expect(Screen).toHaveBeenCalledTimes(1);
});
