import { act, renderHook } from '@testing-library/react-native';
import { screenReader } from '@/platform/screenReader';
import {
  useFocusOnMount,
  useFocusOnScreenFocus,
  useHeadingAnnouncement,
  useReasonAnnouncement,
  useResultsAnnouncement,
} from './accessibility';

jest.mock('@/platform/device', () => ({ fontScale: () => 1 }));
jest.mock('@/platform/screenReader', () => ({
  screenReader: { isRunning: jest.fn(async () => true), focus: jest.fn(), announce: jest.fn() },
}));
const header = { current: null };
const wait = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a screen that comes back moves the screen reader again, drawing it anew does not', async () => {
  const onFocusOut = jest.fn();
  const { rerender } = renderHook(
    (isFocused: boolean) => useFocusOnScreenFocus(isFocused, header, { onFocusOut: () => onFocusOut() }),
    { initialProps: true },
  );
  await wait(49);
  expect(screenReader.focus).not.toHaveBeenCalled();
  rerender(true);
  await wait(60);
  expect(screenReader.focus).toHaveBeenCalledTimes(1);

  rerender(false);
  rerender(false);
  expect(onFocusOut).toHaveBeenCalledTimes(1);
  rerender(true);
  await wait(60);
  expect(screenReader.focus).toHaveBeenCalledTimes(2);
});

test('without a screen reader nothing moves', async () => {
  jest.mocked(screenReader.isRunning).mockResolvedValueOnce(false);
  renderHook(() => useFocusOnMount(header));
  await wait(200);
  expect(screenReader.focus).not.toHaveBeenCalled();
});

test.each([
  [
    'how many results have come',
    () => useResultsAnnouncement,
    [null, [], ['a', 'b'], ['c', 'd']],
    ['Results found: 2', 'Results found: 2'],
  ],
  ['why there are none', () => useReasonAnnouncement, ['None', 'None', 'Offline'], ['None', 'Offline']],
  [
    'a later heading, for the first has the focus',
    () => useHeadingAnnouncement,
    [undefined, 'Waiting', 'Thank you'],
    ['Thank you'],
  ],
])('a phone says %s', async (_, getHook, shown, said) => {
  const useAnnouncement = getHook() as (shown: unknown) => void;
  const { rerender } = renderHook(useAnnouncement, { initialProps: shown[0] });
  for (const now of shown) {
    rerender(now);
    await wait(600);
  }
  expect(jest.mocked(screenReader.announce).mock.calls.map(([text]) => text)).toEqual(said);
});
