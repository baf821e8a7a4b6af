import { keepLinkOfNewStart, noteLink, takeLinkOfNewStart } from './linkOfNewStart';

const second = 1000;
beforeEach(() => void jest.useFakeTimers({ now: 0 }));
afterEach(() => jest.useRealTimers());

test.each([
  ['that has just brought the traveller back is still opened', 1, 1, 'app://trip'],
  ['from before is done with', 3600, 1, null],
  ['is not opened by a later start, which has its own', 1, 3600, undefined],
])('after a new start, a link %s', async (_, age, way, opened) => {
  noteLink('app://trip');
  jest.advanceTimersByTime(age * second);
  await keepLinkOfNewStart();
  jest.advanceTimersByTime(way * second);
  expect([await takeLinkOfNewStart(), await takeLinkOfNewStart()]).toEqual([opened, undefined]);
});
