import { at, leg, ownWay, station } from '@catalogue/examples/trips';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { lightTheme, ThemeContext } from '@/designSystem';
import { type Journey, JourneyType, type Location } from '@/features/RoutePlanner/records';
import { fontScale } from '@/platform/device';
import { JourneyItem, type JourneyItemProps } from './JourneyItem';

jest.mock('@/platform/device', () => ({ ...jest.requireActual('@/platform/device'), fontScale: jest.fn() }));

const { colors } = lightTheme;
const from = station('Quelmar', { time: at('08:04'), track: '3' });
const to = station('Oskavell', { time: at('09:10') });
const leaving = (news: Partial<Location>, others?: Partial<Journey>) =>
  leg('2112', { ...from, ...news }, to, others);
const toggleDetails = jest.fn();

const draw = (journey: Journey, others?: Partial<JourneyItemProps>) =>
  render(
    <ThemeContext value={{ theme: lightTheme, changeTheme: jest.fn() }}>
      <JourneyItem
        journey={journey}
        isLast
        totalJourneys={1}
        isDetailsOpen={false}
        isFetchingDetails={false}
        hasDetailsError={false}
        showOnTime={false}
        toggleDetails={toggleDetails}
        openJourney={jest.fn()}
        {...others}
      />
    </ThemeContext>,
  );

beforeEach(() => {
  jest.useFakeTimers({ now: at('08:00') });
  jest.mocked(fontScale).mockReturnValue(1);
});

test.each([
  ['a platform that is confirmed', leaving({ rtTrack: '3' }), 'Platform 3', colors.text_01, 'none'],
  ['a first one', leaving({ track: null, rtTrack: '5' }), 'Platform 5', colors.text_01, 'none'],
  ['a changed platform', leaving({ rtTrack: '5' }), 'Platform 5', colors.destructive_text_01, 'none'],
  [
    'one that is passed',
    leaving({ rtTrack: '5', time: at('07:50') }),
    'Platform 5',
    colors.past_stop_color_01,
    'none',
  ],
  ['a delay', leaving({ rtTime: at('08:09') }), '+5', colors.destructive_text_01, 'none'],
  [
    "a cancelled leg's time",
    leaving({}, { cancelled: true }),
    '09:10',
    colors.cancelled_stop_color_01,
    'line-through',
  ],
  [
    'a connection that was missed',
    leaving({ time: at('07:50') }, { reachable: false, isMissed: true }),
    'You may miss a connection',
    colors.destructive_text_01,
    'none',
  ],
  ["a cancelled leg's place", leaving({}, { cancelled: true }), 'Quelmar', colors.text_01, 'none'],
  [
    'a place cancelled and passed',
    leaving({ cancelled: true, time: at('07:50') }),
    'Quelmar',
    colors.past_stop_color_01,
    'line-through',
  ],
])('%s has its look', (_, journey, text, color, textDecorationLine) => {
  draw(journey);
  expect(screen.getByText(text)).toHaveStyle({ color, textDecorationLine } as object);
});

test.each<[string, Partial<Journey>, Partial<Location>, string[]]>([
  ['is cancelled', { cancelled: true }, {}, ['Train cancelled', 'Train cancelled']],
  ['ends too soon', { partCancelled: true }, { cancelled: true }, ['Cancelled stop']],
  ['may be missed', { reachable: false }, {}, ['You may miss a connection']],
  [
    'has been missed',
    { reachable: false, isMissed: true, departure: { ...from, time: at('07:50') } },
    {},
    ['You may miss a connection'],
  ],
  ['has been caught', { reachable: false, departure: { ...from, time: at('07:50') } }, {}, []],
])('a leg that %s shows it in the words that are spoken', (_, news, atEnd, words) => {
  draw(leg('2112', from, { ...to, ...atEnd }, news));
  const shown = screen.queryAllByText(/cancelled|miss/i).map(({ props }) => props.children);
  const spoken = screen.queryAllByLabelText(/cancelled|miss/i).map(({ props }) => props.accessibilityLabel);
  expect([shown, spoken.map((label) => label.split('. ')[0])]).toEqual([words, words]);
});

test.each<[string, Partial<Journey>, string, string]>([
  ['whose start alone is late', { distance: 650 }, 'Walk for 8 minutes, 650 metres', '8 min on foot (650 m)'],
  ['of unknown length', {}, 'Walk, 8 minutes', '8 min on foot'],
  [
    'in the hour that the clocks repeat',
    { destination: { ...to, time: at('09:12') }, duration: 480 },
    'Walk, 8 minutes',
    '8 min on foot',
  ],
])('a walk %s is spoken as it is shown', (_, others, spoken, shown) => {
  const start = { ...from, rtTime: at('08:16') };
  draw({ ...ownWay(JourneyType.WALK, start, { ...to, time: at('08:12') }), ...others });
  expect(screen.getByLabelText(spoken)).toBeTruthy();
  expect(screen.getByText(shown)).toBeTruthy();
});

test('an opened leg says why it shows no stops, but not while it waits for them', () => {
  const details = {
    id: 'run',
    stops: [from, to],
    direction: null,
    transport: null,
    type: null,
    subType: null,
  };
  const remark = (props: Partial<JourneyItemProps>) =>
    draw(leaving({}), { isDetailsOpen: true, ...props }).queryByText(/No stops|Unexpected/)?.props.children;
  expect(remark({ details })).toBe('No stops');
  expect(remark({ details, hasDetailsError: true })).toBe('Unexpected problem. Try again later.');
  expect(remark({ details, isFetchingDetails: true })).toBeUndefined();
  expect(remark({})).toBeUndefined();
});

test("a screen reader opens the stops by the departure's action", () => {
  draw(leaving({}));
  const departure = screen.getByLabelText(/Departure from Quelmar/);
  fireEvent(departure, 'accessibilityAction', { nativeEvent: { actionName: 'detail' } });
  expect(toggleDetails).toHaveBeenCalledTimes(1);
});

test.each([
  [1, 4],
  [1.3, 0],
])('at the font scale %s the occupancy has %s icons beside its text', (scale, icons) => {
  jest.mocked(fontScale).mockReturnValue(scale);
  draw(leaving({ CommercialInfo: { Occupancy: { Level: 2 } } }));
  expect(screen.getByText('limited seats', { includeHiddenElements: true })).toBeTruthy();
  expect(screen.queryAllByTestId('passenger', { includeHiddenElements: true })).toHaveLength(icons);
});

test('a change takes no room, and a walk has no stops to open', () => {
  expect(draw(ownWay(JourneyType.TRANSFER, from, to)).toJSON()).toBeNull();
  expect(draw(ownWay(JourneyType.WALK, from, to)).queryByRole('button')).toBeNull();
});
