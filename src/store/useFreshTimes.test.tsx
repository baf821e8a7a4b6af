import { act, render } from '@testing-library/react-native';
import { useState } from 'react';
import { Provider } from 'react-redux';
import { Freeze } from '@/navigation/root/Freeze';
import { createStore } from '@/store/root/store';
import { type Freshness, getTimeOfNews } from '@/utils/freshness';
import { setAppState, setNetworkState } from './app/actions';
import { useFreshTimes } from './useFreshTimes';

const minute = 60_000;
const start = new Date(2031, 3, 9, 8, 0, 20).getTime();
const timeOfNews = getTimeOfNews(start + 30 * minute, start + 60 * minute);

let answers: boolean[];
let asked: number[];

/** Asks, and hears at once what the service answers next; after the last of its answers it is there. */
function Times({ heardAt }: { heardAt: number }) {
  const [freshness, setFreshness] = useState<Freshness>({ heardAt });
  useFreshTimes({ ...freshness, timeOfNews }, 1, () => {
    const now = Date.now();
    asked.push(Math.floor((now - start) / 1000) / 60);
    setFreshness(({ failures = 0, ...old }) =>
      answers.shift() === false
        ? { ...old, askedAt: now, failures: failures + 1 }
        : { heardAt: now, askedAt: now },
    );
  });
  return null;
}

async function open(heardAt = start) {
  const store = createStore();
  const page = (isFrozen: boolean) => (
    <Provider store={store}>
      <Freeze isFrozen={isFrozen}>
        <Times heardAt={heardAt} />
      </Freeze>
    </Provider>
  );
  const { rerender } = await render(page(false));
  return {
    cover: (isFrozen: boolean) => rerender(page(isFrozen)),
    tell: (action: Parameters<typeof store.dispatch>[0]) => act(() => store.dispatch(action)),
  };
}

const wait = async (minutes: number) => {
  for (let passed = 0; passed < minutes * 4; passed++) await act(() => jest.advanceTimersByTime(minute / 4));
};

beforeEach(() => {
  [answers, asked] = [[], []];
  jest.useFakeTimers({ now: start });
});
afterEach(() => jest.useRealTimers());

test('times in sight are renewed by their own age, not by the full minute', async () => {
  await open();
  await wait(2.5);
  expect(asked).toEqual([1, 2]);
});

test('after a failure they are asked for once more after a minute, then every five, and when the connection is back', async () => {
  answers = [false, false, false, false];
  const { tell } = await open();
  await wait(13);
  expect(asked).toEqual([1, 2, 7, 12]);
  await tell(setNetworkState({ isConnected: true, isInternetReachable: true } as never));
  await wait(0.5);
  expect(asked).toEqual([1, 2, 7, 12, 13]);
});

test('after the clock was set back, a failed question waits as ever for the next one', async () => {
  answers = [false, false];
  const { tell } = await open();
  await tell(setNetworkState({ isConnected: true, isInternetReachable: true } as never));
  await tell(setAppState('background'));
  jest.setSystemTime(start - 60 * minute);
  await tell(setAppState('active'));
  await wait(6.5);
  expect(asked).toEqual([-60, -59, -54]);
});

test('nothing is asked out of sight, and at once at the return', async () => {
  const { cover, tell } = await open();
  await cover(true);
  await wait(20);
  await cover(false);
  await wait(0.25);
  expect(asked).toEqual([20]);
  await tell(setAppState('background'));
  await wait(10);
  await tell(setAppState('active'));
  await wait(0.25);
  expect(asked).toEqual([20, 30.25]);
});

test.each([
  ['when a page opens with old times', start - 90 * minute, 0, [0]],
  ['by a clock that has been set back since', start + 90 * minute, 0, [0]],
  ['no longer once the trains have arrived', start, 125, []],
])('they are asked for %s', async (_, heardAt, later, expected) => {
  jest.setSystemTime(start + later * minute);
  await open(heardAt);
  await wait(0.5);
  expect(asked).toEqual(expected);
});
