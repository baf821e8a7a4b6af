/*
 * Renders the favourite button with its panel, and the list of favourites, against the real
 * reducers. Nothing runs in the background: a middleware only notes actions, and the cases
 * dispatch the results themselves through `put`. `put` then empties the notes, so what is compared
 * afterwards comes from presses and switches. Clock, store and permission are set anew before each
 * case, and elements are found by role and spoken name.
 */
import { dailyTrip, period, plannedOn, subscriptionTo } from '@catalogue/examples/subscriptions';
import { at, leg, station, tripOf } from '@catalogue/examples/trips';
import { configureStore, type Middleware, Tuple, type UnknownAction } from '@reduxjs/toolkit';
import { act, fireEvent, render, renderHook, screen } from '@testing-library/react-native';
import type { PropsWithChildren, ReactElement } from 'react';
import { Alert, StyleSheet } from 'react-native';
import { Provider } from 'react-redux';
import { lightTheme, SpinningView, ThemeContext } from '@/designSystem';
import { Overlay } from '@/designSystem/panels/Overlay';
import { SwipeableRow } from '@/features/RoutePlanner/components/tripRow/SwipeableRow';
import { useTripActions } from '@/features/RoutePlanner/hooks/useTripActions';
import type { Trip } from '@/features/RoutePlanner/records';
import * as spoken from '@/features/RoutePlanner/rules/spoken/trip';
import * as analytics from '@/services/analytics/analytics';
import * as app from '@/store/app/actions';
import { combinedReducer } from '@/store/root/rootReducer';
import type { TravelAlertSubscription } from '../records';
import * as alerts from '../state/actions';
import { TravelAlertsList } from './list/TravelAlertsList';
import { TravelAlertButton } from './TravelAlertButton';

// Keeps the app's storage module out of the run; an empty object is enough for these cases.
jest.mock('@/platform/storage', () => ({ storage: {} }));
jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
);

let dispatched: UnknownAction[];
let store: ReturnType<typeof newStore>;

function newStore() {
  const note: Middleware = () => (next) => (action) => {
    // Noted before the reducers see it, so an action is in the list even if it changes no state.
    dispatched.push(action as UnknownAction);
    return next(action);
  };
  // The tuple replaces the toolkit's default middleware, so the note is the only one and actions
  // go straight to the reducers.
  return configureStore({ reducer: combinedReducer, middleware: () => new Tuple(note) });
}

/** What the workers would do; afterwards `dispatched` holds only what the traveller does. */
function put(...actions: UnknownAction[]) {
  // `act` lets the components draw the new state before the case goes on.
  act(() => actions.forEach(store.dispatch));
  dispatched = [];
}

beforeEach(() => {
  // The clock is fixed before anything is drawn, as delays, trips under way and trips that are
  // over depend on it.
  jest.useFakeTimers({ now: at('07:00') });
  dispatched = [];
  store = newStore();
  // Permission is the normal case here; the cases about blocked notifications change it
  // themselves.
  put(app.setNotificationsStatus('granted'));
});

const wrapper = ({ children }: PropsWithChildren) => (
  <Provider store={store}>
    <ThemeContext value={{ theme: lightTheme, changeTheme: () => {} }}>{children}</ThemeContext>
  </Provider>
);
const draw = (element: ReactElement) => render(element, { wrapper });

type Found = ReturnType<typeof screen.getByRole>;

/**
 * Rows share button names, so `position` picks one from the top: `press('Options', 1)` opens the
 * second row.
 */
const button = (name: string, position = 0) => screen.getAllByRole('button', { name })[position] as Found;
const press = (name: string, position?: number) => fireEvent.press(button(name, position));
const day = (name: string) => screen.getByRole('checkbox', { name });
const row = (name: string) => screen.getByRole('switch', { name });
/**
 * The switch is worked through its accessibility action, not by a press.
 */
const flip = (name: string) => fireEvent(row(name), 'accessibilityTap');
const saved = (trip: Trip, subscription: TravelAlertSubscription) =>
  alerts.createFavoriteTripSuccess({ id: subscription.id, trip, subscription });

describe('the panel', () => {
  test('begins on the day of the trip, offers the days that it runs, and submits once', () => {
    const report = jest.spyOn(analytics, 'eventTracking');
    // Five ones and two zeros, twice over, are two weeks without a weekend, so just Saturday and
    // Sunday must be disabled.
    const trip = { ...dailyTrip, serviceDays: [period('1111100'.repeat(2), '2031-04-07')] };
    draw(<TravelAlertButton trip={trip} />);
    press('Add to favourites');
    expect(screen.getAllByRole('checkbox', { checked: true })).toEqual([day('Wednesday')]);
    expect(screen.getAllByRole('checkbox', { disabled: true })).toEqual([day('Saturday'), day('Sunday')]);

    // Wednesday was the only day ticked, so this leaves none and brings up the hint.
    fireEvent.press(day('Wednesday'));
    expect(screen.getByText('Choose at least one day')).toBeTruthy();
    // Monday is not the day of this trip, so the choice makes sense only when repeated; until then
    // Submit stays disabled.
    fireEvent.press(day('Monday'));
    expect(screen.getByText(/choose to repeat it every week/)).toBeTruthy();
    expect(button('Submit')).toBeDisabled();
    flip('Repeat every week');
    press('Submit');
    // The second press must add nothing: one action is expected below.
    press('Submit');
    const weekPlanning = plannedOn('monday');
    expect(dispatched).toEqual([
      alerts.createFavoriteTrip({ trip, params: { weekPlanning, isRecurrent: true, isEnabled: true } }),
    ]);
    expect(report).toHaveBeenCalledWith('TravelAlerts/Preference_Panel/Create', {
      notifications: true,
      recurrency: true,
      ...weekPlanning,
    });
  });

  test('takes a trip that is over only for every week, also with a screen reader', () => {
    put(app.setScreenReaderStatus(true));
    const alert = jest.spyOn(Alert, 'alert');
    // The trip has ended by this time, which is why a single occasion is refused with an alert and
    // no action, while a weekly one goes through.
    jest.setSystemTime(at('09:01'));
    draw(<TravelAlertButton trip={dailyTrip} />);
    press('Add to favourites');
    expect(screen.getByRole('header', { name: /^Trip to/ })).toBeTruthy();
    press('Submit');
    expect([alert.mock.lastCall?.[0], dispatched]).toEqual(['This trip is over', []]);
    flip('Repeat every week');
    press('Submit');
    expect(dispatched).toMatchObject([{ type: alerts.createFavoriteTrip.type }]);
  });

  test('tells what will become of the notifications, and keeps the choice when the favourite is fetched again', () => {
    const subscription = subscriptionTo(dailyTrip);
    put(saved(dailyTrip, subscription), app.setNotificationsStatus('blocked'));
    draw(<TravelAlertButton trip={dailyTrip} />);
    press('Edit favourite');
    // While the phone blocks notifications the switch asks for permission and stays off.
    flip('Receive notifications');
    expect(dispatched).toEqual([app.toggleNotificationsPermission({})]);
    expect(row('Receive notifications')).not.toBeChecked();
    expect(screen.getByText('Your phone does not allow notifications')).toBeTruthy();

    put(app.setNotificationsStatus('granted'));
    expect(screen.getByText('Notifications are on')).toBeTruthy();
    flip('Receive notifications');
    // The same favourite arrives with a new `ttl` while the panel is open. The update below must
    // hold both: the fresh `ttl` of 60 and the traveller's own `isEnabled: false`.
    put(saved(dailyTrip, { ...subscription, ttl: 60 }));
    expect(screen.getByText("Press 'Submit' to unsubscribe")).toBeTruthy();
    press('Submit');
    expect(dispatched).toEqual([
      alerts.updateTravelAlert({ subscription: { ...subscription, ttl: 60, isEnabled: false } }),
    ]);
  });
});

describe('the list', () => {
  const ids = ['first', 'second', 'third'];
  // Runs from 06:50 to 08:00, so it is under way at the fixed time of 07:00. A real time of 06:57
  // makes it seven minutes late, shown as `+7`.
  const tripOn = (rtTime?: number) =>
    tripOf([leg('1', station('A', { time: at('06:50'), rtTime }), station('B', { time: at('08:00') }))], {
      serviceDays: [period()],
    });
  const listed = (title: string, subscriptionIds: string[]) => {
    const items = subscriptionIds.map((subscriptionId) => ({ subscriptionId }));
    const header = subscriptionTo(tripOn()).trip.metadata;
    return alerts.renderListData({ listData: [{ title, data: [{ header, items }] }] });
  };
  // Only the stored trip is late; the subscription is built from the trip on time.
  const late = (id: string) => saved(tripOn(at('06:57')), subscriptionTo(tripOn(), { id }));

  beforeEach(() => {
    // The trips are stored before the list that refers to them by id, and both before drawing.
    put(...ids.map((id) => saved(tripOn(), subscriptionTo(tripOn(), { id }))), listed('Today', ids));
    draw(
      <TravelAlertsList
        onOpen={jest.fn()}
        onDelete={jest.fn()}
        onRefresh={jest.fn()}
        navigateToRouteplanner={jest.fn()}
      />,
    );
  });

  test('holds no closed panel, and one changed trip draws one row again', () => {
    expect(screen.UNSAFE_queryAllByType(Overlay)).toHaveLength(0);
    // Counts drawings, on the ground that a trip row asks for its spoken values when it is drawn.
    const drawings = jest.spyOn(spoken, 'generateTripItemAccessibilityValues');
    // The listing is a new object with the same ids, so the two rows whose trips did not change
    // must not draw again for it.
    put(late('second'), listed('Today', ids));
    expect(drawings).toHaveBeenCalledTimes(1);
    expect(screen.getByText('+7')).toBeTruthy();
  });

  test("does not tell today's delay of tomorrow's train", () => {
    // One minute after arrival the row stands for tomorrow, while the stored trip still holds
    // today's delay.
    jest.setSystemTime(at('08:01'));
    put(late('second'), listed('Tomorrow', ids));
    expect(screen.queryByText('+7')).toBeNull();
  });

  test('marks the trips under way with a stripe, red for a disruption, but for the last of a group', () => {
    // All three are under way. The first is on time, the second late, and the third is late too
    // but closes the group, so two stripes remain: the normal colour, then red.
    put(late('second'), late('third'), alerts.setRealtimeSubscriptions({ realtimeSubscriptions: ids }));
    const { primary_01, destructive_text_01 } = lightTheme.colors;
    expect(
      screen
        .getAllByTestId('travelAlerts.item.stripe')
        .map(({ props }) => StyleSheet.flatten(props.style).backgroundColor),
    ).toEqual([primary_01, destructive_text_01]);
  });

  test("a row's panel stays with its own favourite while the row loads and moves, and goes with it", () => {
    press('Options', 1);
    fireEvent.press(day('Sunday'));
    // `first` leaves, `third` moves up and all three are loading. The open panel must still submit
    // for `second`, with the Sunday chosen before the move.
    put(
      alerts.setLoadingTripsForTravelAlerts({ subscriptionIds: ids }),
      listed('Tomorrow', ['third', 'second']),
    );
    press('Submit');
    expect(dispatched).toMatchObject([
      { payload: { subscription: { id: 'second', weekPlanning: { sunday: true } } } },
    ]);

    // The top row is now `third`; its panel must not have taken over the other's Sunday.
    press('Options');
    expect(day('Sunday')).not.toBeChecked();
    put(alerts.deleteTripAlertSuccess({ id: 'third' }));
    // Runs the timers on, so that a panel that closes over time is gone before the check.
    act(() => jest.advanceTimersByTime(1000));
    expect(screen.queryByText('Submit')).toBeNull();
  });

  test('a favourite that is loading cannot be deleted; with a screen reader nothing turns or swipes', () => {
    const turning = () => screen.UNSAFE_getAllByType(SpinningView).map(({ props }) => props.isAnimated);
    put(alerts.setLoadingTripsForTravelAlerts({ subscriptionIds: ['first'] }));
    expect(turning()).toEqual([true, false, false]);
    // `first` is still loading at this point; only the screen reader stops its star from turning.
    put(app.setScreenReaderStatus(true));
    expect(turning()).toEqual([false, false, false]);
    expect(screen.UNSAFE_queryAllByType(SwipeableRow)).toHaveLength(0);

    const { deleteAlert } = renderHook(() => useTripActions(), { wrapper }).result.current;
    // Asks to delete `first` and `second`; the first is still loading, so one action is expected.
    ids.slice(0, 2).forEach(deleteAlert);
    expect(dispatched).toEqual([alerts.deleteTripAlert('second')]);
  });

  test('without the permission, the warning and the bell both ask for it', () => {
    put(app.setNotificationsStatus('blocked'));
    // The button in the warning comes first, then the bell, named after its state; each must
    // dispatch the same request.
    press('Allow notifications');
    press('Notifications are off');
    expect(dispatched).toEqual([
      app.toggleNotificationsPermission({}),
      app.toggleNotificationsPermission({}),
    ]);
  });

  test('a browser without notifications has neither the warning nor the bell', () => {
    // Unlike `blocked`, this status leaves nothing to ask for, so both ways of asking have to
    // disappear.
    put(app.setNotificationsStatus('unavailable'));
    expect(screen.queryByText('Allow notifications')).toBeNull();
    expect(screen.queryByRole('button', { name: 'Notifications are off' })).toBeNull();
  });
});
