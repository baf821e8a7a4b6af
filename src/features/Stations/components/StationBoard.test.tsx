import { listedStation, sentDeparture } from '@catalogue/examples/boards';
import { at } from '@catalogue/examples/trips';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import { Provider } from 'react-redux';
import { routePlannerApi } from '@/features/RoutePlanner/api/routePlannerApi';
import { screenReader } from '@/platform/screenReader';
import { createStore } from '@/store/root/store';
import type { LinkedStart } from '../records';
import * as look from '../rules/trainLook';
import { stationSaga } from '../workers';
import { StationBoard } from './StationBoard';

// A real list draws what its layout has room for, and here there is no layout.
jest.mock('react-native/Libraries/Lists/FlatList', () => {
  const { default: List } = jest.requireActual('react-native/Libraries/Lists/FlatList');
  return { __esModule: true, default: (props: object) => <List {...props} initialNumToRender={150} /> };
});

const getDepartures = jest.spyOn(routePlannerApi.locations, 'getDepartures');
const answerWith = (entries: object[]) => getDepartures.mockResolvedValue({ data: { entries } });
const settle = () => act(() => jest.advanceTimersByTimeAsync(0));
const rows = () => screen.queryAllByTestId('stations.board.train');
const askedFrom = () => getDepartures.mock.lastCall?.[0].optional?.FromDate;

async function press(name: string) {
  fireEvent.press(screen.getByLabelText(name));
  await settle();
}

async function openBoard(linked: LinkedStart = {}) {
  const store = createStore();
  store.startLateWorkers(stationSaga);
  render(
    <Provider store={store}>
      <StationBoard dac="DEPARTURES" station={listedStation('A')} {...linked} />
    </Provider>,
  );
  await settle();
}

beforeEach(() => jest.useFakeTimers({ now: at('08:00') }));
afterEach(() => jest.useRealTimers());

test('of 150 trains, a page draws only its new ones, and a refresh only the one that changes', async () => {
  const trains = (first: number, count: number, EntryDate: string) =>
    Array.from({ length: count }, (_, place) => sentDeparture(first + place, '15:42', { EntryDate }));
  answerWith(trains(0, 100, '2031-04-09 08:00:00'));
  await openBoard();

  const drawings = jest.spyOn(look, 'describeTrain');
  answerWith(trains(99, 51, '2031-04-09 08:01:00'));
  await press('Later trains');
  expect(askedFrom()).toBe('2031-04-09 15:42:00');
  expect(rows()).toHaveLength(150);
  expect(drawings).toHaveBeenCalledTimes(50);

  drawings.mockClear();
  const refreshed = trains(0, 100, '2031-04-09 08:02:00');
  refreshed[41] = sentDeparture(41, '15:42', { ExpectedDeparture: '2031-04-09 15:49:00' });
  answerWith(refreshed);
  await press('Refresh');
  expect(drawings.mock.calls.map(([{ TrainNumber }]) => TrainNumber)).toEqual(['41']);
  expect(screen.getByText('+7')).toBeTruthy();
});

test('what the app asks by itself turns no wheel and is not spoken of, and shows what has gone in grey', async () => {
  const announce = jest.spyOn(screenReader, 'announce').mockImplementation(() => {});
  const colorOf = (text: string) => StyleSheet.flatten(screen.getByText(text).props.style).color;
  answerWith([sentDeparture(1, '08:00'), sentDeparture(2, '08:20')]);
  await openBoard();
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(announce).toHaveBeenCalledTimes(1);

  const answers: ((answer: object) => void)[] = [];
  getDepartures.mockImplementation(() => new Promise((resolve) => answers.push(resolve as never)));
  await act(() => jest.advanceTimersByTimeAsync(60_000));
  expect(screen.queryByRole('button', { name: 'Refresh', busy: true })).toBeNull();
  answers.at(-1)?.({ data: { entries: [sentDeparture(2, '08:20'), sentDeparture(3, '08:30')] } });
  await settle();
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(rows()).toHaveLength(3);
  expect(colorOf('08:00')).not.toBe(colorOf('08:20'));

  getDepartures.mockResolvedValueOnce({ error: { ok: false, status: 503 } });
  await press('Later trains');
  answerWith([sentDeparture(2, '08:20'), sentDeparture(3, '08:30')]);
  await act(() => jest.advanceTimersByTimeAsync(70_000));
  expect(announce).toHaveBeenCalledTimes(1);
});

test('says that there are no trains only when the service has said so', async () => {
  getDepartures.mockResolvedValue({ error: { ok: false, status: 503 } });
  await openBoard();
  // The app has asked again by itself.
  await act(() => jest.advanceTimersByTimeAsync(61_000));
  expect(screen.getByText('We could not load this information')).toBeTruthy();
  expect(screen.queryByText('No trains found')).toBeNull();

  answerWith([sentDeparture(1, '07:58')]);
  fireEvent.press(screen.getByText('Reload'));
  expect(screen.queryByText('No trains found')).toBeNull();
  await settle();
  expect(screen.getByText('No trains found')).toBeTruthy();

  answerWith([sentDeparture(2, '08:30')]);
  await press('Later trains');
  expect(askedFrom()).toBe('2031-04-09 08:01:01');
  expect(rows()).toHaveLength(1);
});

test('a board begins anew by itself once none of its trains is to come, or when it has never come', async () => {
  getDepartures.mockResolvedValue({ error: { ok: false, status: 503 } });
  await openBoard();
  for (const hour of ['09', '11']) {
    jest.setSystemTime(at(`${hour}:00`));
    answerWith([sentDeparture(1, `${hour}:30`)]);
    await act(() => jest.advanceTimersByTimeAsync(61_000));
    expect(rows()).toHaveLength(1);
    expect(screen.getByText(`${hour}:30`)).toBeTruthy();
    expect(screen.getByLabelText(new RegExp(`^Time: 2031/04/09 ${hour}`))).toBeTruthy();
  }
  // The last one may be late, and nobody has told it yet.
  jest.setSystemTime(at('11:32'));
  answerWith([]);
  await act(() => jest.advanceTimersByTimeAsync(61_000));
  expect(rows()).toHaveLength(1);
});

test('trains that had gone before a link led to them stay, also when they came at the second try', async () => {
  getDepartures.mockResolvedValue({ error: { ok: false, status: 503 } });
  await openBoard({ journeyTime: '06:00:00' });
  answerWith([sentDeparture(1, '06:30'), sentDeparture(2, '08:30')]);
  await act(() => jest.advanceTimersByTimeAsync(61_000));
  const list = screen.getByTestId('stations.board');
  const key = list.props.keyExtractor(list.props.data[0]);
  fireEvent(list, 'viewableItemsChanged', { viewableItems: [{ key }] });
  await act(() => jest.advanceTimersByTimeAsync(10 * 60_000));
  expect(screen.getByText('06:30')).toBeTruthy();
});

test('a board that is left open over midnight calls the new day today', async () => {
  jest.setSystemTime(at('23:50'));
  answerWith([sentDeparture(1, '23:58'), sentDeparture(2, '', { PlannedDeparture: '2031-04-10 00:15:00' })]);
  await openBoard();
  expect(screen.getByText('Tomorrow')).toBeTruthy();
  await act(() => jest.advanceTimersByTimeAsync(10 * 60_000));
  expect(screen.getByText('Today')).toBeTruthy();
});
