import { act, render } from '@testing-library/react-native';
import { memo } from 'react';
import { AppState, type AppStateStatus } from 'react-native';
import { Freeze } from '@/navigation/root/Freeze';
import { useTime } from './clock';

const start = new Date(2031, 3, 9, 8, 0, 58).getTime();
const drawn = { second: jest.fn(), minute: jest.fn(), day: jest.fn() };

const Clock = memo(({ step }: { step: keyof typeof drawn }) => {
  drawn[step]((useTime(step) - start) / 1000);
  return null;
});

const clocks = (isFrozen: boolean) => (
  <Freeze isFrozen={isFrozen}>
    {Array.from({ length: 10 }, (_, nth) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: they never move
      <Clock key={nth} step={nth === 0 ? 'second' : 'minute'} />
    ))}
  </Freeze>
);

async function letSecondsPass(seconds: number) {
  for (let second = 0; second < seconds; second++) await act(() => jest.advanceTimersByTime(1000));
}
const timesDrawn = (step: keyof typeof drawn) => drawn[step].mock.calls.map(([seconds]) => seconds);

beforeEach(() => {
  jest.clearAllMocks();
  jest.useFakeTimers({ now: start });
});
afterEach(() => jest.useRealTimers());

test('ten clocks are one timer, which none of them keeps running out of sight', async () => {
  const { rerender, unmount } = await render(clocks(false));
  expect(jest.getTimerCount()).toBe(1);
  await letSecondsPass(3);
  expect(timesDrawn('second')).toEqual([0, 1, 2, 3]);
  expect(drawn.minute).toHaveBeenCalledTimes(18);
  expect(drawn.minute).toHaveBeenLastCalledWith(2);

  await rerender(clocks(true));
  await letSecondsPass(60);
  expect(jest.getTimerCount()).toBe(0);

  await rerender(clocks(false));
  expect(drawn.second).toHaveBeenLastCalledWith(63);
  expect(drawn.minute).toHaveBeenLastCalledWith(63);
  expect(jest.getTimerCount()).toBe(1);
  await unmount();
  expect(jest.getTimerCount()).toBe(0);
});

test('the clock rests in the background and is right on the return', async () => {
  let tell: (status: AppStateStatus) => void = () => {};
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => {
    tell = listener as typeof tell;
    return { remove() {} } as ReturnType<typeof AppState.addEventListener>;
  });
  const turn = (status: AppStateStatus) =>
    act(() => {
      AppState.currentState = status;
      tell(status);
    });

  await render(<Clock step="minute" />);
  await turn('background');
  expect(jest.getTimerCount()).toBe(0);
  jest.setSystemTime(start + 3_600_000);
  await turn('active');
  expect(drawn.minute).toHaveBeenLastCalledWith(3600);
  expect(jest.getTimerCount()).toBe(1);
});
