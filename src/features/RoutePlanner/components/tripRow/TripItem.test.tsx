import { at, leg, ownWay, station, tripOf } from '@catalogue/examples/trips';
import { render, screen, within } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import { Provider } from 'react-redux';
import { Line, lightTheme, ThemeContext } from '@/designSystem';
import { createStore } from '@/store/root/store';
import type { Journey, Location, Trip } from '../../records';
import { type SwipeAction, SwipeableRow } from './SwipeableRow';
import { TripItem } from './TripItem';

jest.useFakeTimers({ now: at('09:00') });

type News = Partial<Journey> & { from?: Partial<Location>; to?: Partial<Location> };

function withChange(first: News = {}, second: News = {}): Trip {
  const ride = (num: string, start: Location, end: Location, { from, to, ...others }: News) =>
    leg(num, { ...start, ...from }, { ...end, ...to }, others);
  const [off, on] = [station('B', { time: at('10:20') }), station('B', { time: at('10:25') })];
  return tripOf([
    ride('1', station('A', { time: at('10:00') }), off, first),
    ownWay('TRANSFER', off, on),
    ride('2', on, station('C', { time: at('10:51') }), { subType: 'L_TRAIN', ...second }),
  ]);
}

const draw = (trip: Trip, hideRealtime?: boolean) =>
  render(
    <Provider store={createStore()}>
      <ThemeContext value={{ theme: lightTheme, changeTheme: jest.fn() }}>
        <TripItem trip={trip} hideRealtime={hideRealtime} onOpen={jest.fn()} />
      </ThemeContext>
    </Provider>,
  );

const row = () => screen.getByTestId('routeplanner.trips.list.item');

/** What is seen of a cancellation: "~" for a time that is struck through, "x" for a stage in its colour, and its words. */
function timeLine(): string {
  const [from, to] = ['departureTime', 'arrivalTime'].map((name) => {
    const { style, children } = screen.getByTestId(`routeplanner.trips.item.${name}`).props;
    return StyleSheet.flatten(style).textDecorationLine === 'line-through' ? `~${children}` : children;
  });
  const stages = screen
    .UNSAFE_getAllByType(Line)
    .map(({ props }) => (props.color === lightTheme.colors.cancelled_stop_color_01 ? 'x' : '-'));
  const words = within(row()).queryByText(/cancelled/i)?.props.children ?? '';
  return `${from} ${stages.join('')} ${to} ${words}`.trim();
}

const gone = { cancelled: true };
const usual = 'From 10:00 to 10:51. 51 minutes travel time. 1 change';

test.each([
  ['runs', withChange(), '10:00 -- 10:51', `${usual}. IC train, L train`],
  [
    'loses its first train',
    withChange({ ...gone, from: gone, to: gone }, { reachable: false }),
    '~10:00 x- 10:51 Train cancelled',
    `Train cancelled. ${usual}. IC train cancelled, L train`,
  ],
  [
    'loses its last train',
    withChange({}, { ...gone, from: gone, to: gone }),
    '10:00 -x ~10:51 Train cancelled',
    `Train cancelled. ${usual}. IC train, L train cancelled`,
  ],
  [
    'loses the stop where it changes',
    withChange({ partCancelled: true, to: gone }),
    '10:00 x- 10:51 Cancelled stop, B',
    `Cancelled stop, B. ${usual}. IC train, L train`,
  ],
  [
    'loses its last stop',
    withChange({}, { partCancelled: true, to: gone }),
    '10:00 -x ~10:51 Cancelled stop, C',
    `Cancelled stop, C. ${usual}. IC train, L train`,
  ],
  [
    'loses only stops of others',
    withChange({ partCancelled: true }),
    '10:00 -- 10:51',
    `${usual}. IC train, L train`,
  ],
])('a trip that %s says what it shows', (_, trip, shown, spoken) => {
  draw(trip);
  expect([timeLine(), row().props.accessibilityLabel]).toEqual([shown, spoken]);
});

const leaves = (time: string) => ({ from: { rtTime: at(time) } });
const outOfReach = withChange(leaves('10:03'), { reachable: false });
const late = withChange(leaves('10:03'), { to: { rtTime: at('11:03') } });

test.each([
  ['is late', late, false, '+3+12', 'Departure 3 minutes late, at 10:03. Arrival 12 minutes late, at 11:03'],
  [
    'catches up',
    withChange(leaves('10:03'), { to: { rtTime: at('10:51') } }),
    false,
    '+3On time',
    'Departure 3 minutes late, at 10:03. Arrival at 10:51. On time',
  ],
  [
    'leaves no time to change',
    outOfReach,
    false,
    '+3You may miss a connection',
    'You may miss a connection. Departure 3 minutes late, at 10:03. Arrival at 10:51',
  ],
  ['hides that', outOfReach, true, '', 'From 10:00 to 10:51'],
  [
    'is early',
    withChange(leaves('09:58'), { to: { rtTime: at('10:49') } }),
    false,
    '-2',
    'Departure 2 minutes early, at 09:58. Arrival at 10:51',
  ],
  ['hides its news', late, true, '', 'From 10:00 to 10:51'],
])('a trip that %s says the delays and the travel time that it shows', (_, trip, hides, shown, spoken) => {
  draw(trip, hides);
  // The icons are letters of a font of their own.
  expect(row()).toHaveTextContent(`10:0010:51${shown}51 min, 1 change`, {
    normalizer: (text) => text.replace(/\p{Co}/gu, ''),
  });
  expect(row()).toHaveAccessibleName(`${spoken}. 51 minutes travel time. 1 change. IC train, L train`);
});

const on = (day: string, others?: Partial<Journey>) =>
  tripOf([
    leg('1', station('A', { time: at('08:00', day) }), station('B', { time: at('09:00', day) }), others),
  ]);

test.each([
  ['of this morning', on('2031-04-09'), ['Buy Ticket']],
  ['in 30 days', on('2031-05-09'), ['Buy Ticket']],
  ['in 31 days', on('2031-05-10'), []],
  ['of yesterday', on('2031-04-08'), []],
  ['by tram', on('2031-04-10', { type: 'TRAM', subType: null }), []],
])('the swipe of a trip %s sells only what its button would', (_, trip, texts) => {
  draw(trip);
  const actions: SwipeAction[] = screen.UNSAFE_getByType(SwipeableRow).props.actions;
  expect(actions.map(({ text }) => text)).toEqual(texts);
});
