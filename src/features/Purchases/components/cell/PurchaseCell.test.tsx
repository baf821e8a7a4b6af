import { orderedAt, passReceivable, receivable } from '@catalogue/examples/orders';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { PropsWithChildren, ReactElement } from 'react';
import { FlatList } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { PortalHost } from '@/designSystem';
import * as alerts from '@/designSystem/alerts/AlertPromise';
import type { Receivable } from '@/features/Sales/records/orders';
import { Freeze } from '@/navigation/root/Freeze';
import { backButton } from '@/platform/backButton';
import { brightness } from '@/platform/brightness';
import { createStore } from '@/store/root/store';
import * as qrImage from '../../rules/cell/qrImage';
import { cancelDayTrip, syncAcivationSuccess } from '../../state/purchases/voucherActions';
import { PurchaseCell, type PurchaseCellProps } from './PurchaseCell';

const MINUTE = 60_000;
const DAY = 24 * 60 * MINUTE;
const metrics = {
  frame: { x: 0, y: 0, width: 400, height: 800 },
  insets: { top: 0, left: 0, right: 0, bottom: 0 },
};

let store: ReturnType<typeof createStore>;
const App = ({ children }: PropsWithChildren) => (
  <Provider store={store}>
    <SafeAreaProvider initialMetrics={metrics}>
      <PortalHost>{children}</PortalHost>
    </SafeAreaProvider>
  </Provider>
);
const show = (content: ReactElement) => render(content, { wrapper: App });
const cell = (bought: Receivable, props?: Partial<PurchaseCellProps>) => (
  <PurchaseCell receivable={bought} activeTab="VALID" paymentStatus="SUCCESS" {...props} />
);
const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms));
const pressCode = () => fireEvent.press(screen.getByLabelText('Ticket QR Code'));

beforeEach(() => {
  jest.useFakeTimers({ now: orderedAt });
  store = createStore();
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test('a ticket on its way is drawn anew with its payment, itself and the time', () => {
  const pending = receivable('a', 'A', { status: 'PENDING' });
  const buttons = () => screen.queryAllByRole('button').map(({ props }) => props.accessibilityLabel);
  const { rerender } = show(cell(pending, { paymentStatus: 'PENDING' }));
  screen.getByText('Awaiting payment');
  expect(buttons()).toEqual(['Continue payment', 'Cancel']);
  wait(30 * MINUTE);
  screen.getByText('Failed order');
  expect(buttons()).toEqual(['Please contact us for assistance.']);

  rerender(cell(pending));
  screen.getByText('Generating your order');
  rerender(cell(receivable('a', 'A')));
  expect(buttons()).toEqual(['Ticket QR Code']);
  wait(20 * 60 * MINUTE);
  expect(buttons()).toEqual([]);
});

const travelerCard = { cardNumber: '7701' };

test.each<[string, Partial<Receivable>]>([
  ['a ticket', {}],
  ['a day of the zone subscription', { type: 'PASS_TICKET', isTrivo: true, travelerCard }],
])('%s whose code is missing is still to come, and has nothing to enlarge', (_, changes) => {
  show(cell(receivable('a', 'A', { base64: undefined, ...changes })));
  screen.getByText('Generating your order');
  expect(screen.queryByLabelText('Ticket QR Code')).toBeNull();
});

test.each<[string, boolean, Partial<Receivable>]>([
  ['a day of the zone subscription', true, { type: 'PASS_TICKET', isTrivo: true }],
  ['a ride', true, { type: 'PASS_TICKET' }],
  ['a ride that may have none', false, { type: 'PASS_TICKET', base64: undefined, isCodeDue: true }],
  ['a car park', false, { type: 'STALLO_TICKET' }],
])('%s on a travel card shows its code: %s', (_, isShown, changes) => {
  show(cell(receivable('a', 'A', { travelerCard, ...changes })));
  expect(screen.queryByLabelText('Ticket QR Code') !== null).toBe(isShown);
  expect(screen.queryByRole('image', { name: 'Expired' })).toBeNull();
  expect(screen.queryByText('Loading...')).toBeNull();
});

test('a ticket that changes draws no other anew', () => {
  const drawings = jest.spyOn(qrImage, 'getQRImageData');
  const [one, other] = [receivable('one', 'A'), receivable('other', 'A')];
  const cells = (first: Receivable) => (
    <>
      {cell(first)}
      {cell(other)}
    </>
  );
  const { rerender } = show(cells(one));
  drawings.mockClear();
  rerender(cells({ ...one, status: 'REIMBURSE' }));
  expect(drawings.mock.calls.map(([, { id }]) => id)).toEqual(['one']);
});

test('a pass with hundreds of rides draws few of them', () => {
  const passTickets = Array.from({ length: 300 }, (_, nth) =>
    receivable(`${nth}`, 'A', { type: 'PASS_TICKET' }),
  );
  const pass = passReceivable('pass', 'A', { passTickets });
  show(<FlatList data={[pass]} renderItem={({ item }) => cell(item)} />);
  expect(screen.getAllByLabelText('Ticket QR Code')).toHaveLength(2);
});

describe('the screen is bright while a code is enlarged, until', () => {
  const giveBack = jest.fn();
  beforeEach(() => jest.spyOn(brightness, 'keepFull').mockReturnValue(giveBack));
  const ticket = (isFrozen = false) => <Freeze isFrozen={isFrozen}>{cell(receivable('a', 'A'))}</Freeze>;

  test.each<[string, () => unknown]>([
    ['it is closed', () => fireEvent.press(screen.getByText('Close'))],
    [
      'the traveller presses beside it',
      () => fireEvent.press(screen.getByTestId('outside', { includeHiddenElements: true })),
    ],
    ['the back button is pressed', () => jest.mocked(backButton.onPress).mock.lastCall?.[0]()],
    ['another screen comes', () => screen.rerender(ticket(true))],
    ['the list goes', () => screen.unmount()],
    ['the ticket is over', () => jest.advanceTimersByTime(DAY)],
  ])('%s', (_, leave) => {
    jest.spyOn(backButton, 'onPress').mockReturnValue(() => {});
    show(ticket());
    pressCode();
    wait(1000);
    expect(brightness.keepFull).toHaveBeenCalledTimes(1);
    expect(giveBack).not.toHaveBeenCalled();
    act(() => void leave());
    wait(1000);
    expect(giveBack).toHaveBeenCalledTimes(1);
  });
});

test('the calendar of a used pass shows its days up to yesterday', () => {
  const onDay = (day: number) => {
    const begin = new Date(2031, 3, day).getTime();
    return receivable(`${day}`, 'A', { type: 'PASS_TICKET', beginValidityDateTime: begin });
  };
  const pass = passReceivable('pass', 'A', {
    hasFixedJourney: true,
    product: { id: 'DP3', name: 'Days', hasFixedTraveler: true },
    passTickets: [8, 9, 10].map(onDay),
    beginValidityDateTime: new Date(2031, 3, 1).getTime(),
  });
  show(cell(pass, { activeTab: 'EXPIRED' }));
  fireEvent.press(screen.getByText('1  Activations'));
  expect(screen.getAllByLabelText(/, Activations$/).map(({ props }) => props.accessibilityLabel)).toEqual([
    'Tuesday 8 April 2031, Activations',
  ]);
});

describe('a day of the zone subscription', () => {
  const dayTicket = (daysAhead: number) =>
    receivable('day', 'order', {
      type: 'PASS_TICKET',
      isTrivo: true,
      beginValidityDateTime: new Date(2031, 3, 9 + daysAhead).getTime(),
      endValidityDateTime: new Date(2031, 3, 10 + daysAhead).getTime(),
    });
  const activate = (day: Receivable) =>
    store.dispatch(syncAcivationSuccess({ timestampLastActivation: Date.now(), receivable: [day] }));
  const offer = () => screen.queryByText(/^Cancel this trip/);

  test('for today can be given back for five minutes', () => {
    const day = dayTicket(0);
    activate(day);
    show(cell(day));
    expect(offer()).toHaveTextContent('Cancel this trip  (5:00 min left)');
    wait(293_000);
    expect(offer()).toHaveTextContent('Cancel this trip  (0:07 min left)');
    wait(8000);
    expect(offer()).toBeNull();
  });

  test("can't be given back after midnight, and doesn't promise it", () => {
    const day = dayTicket(0);
    jest.setSystemTime(new Date(2031, 3, 9, 23, 58));
    activate(day);
    show(cell(day));
    expect(offer()).toHaveTextContent('Cancel this trip  (1:59 min left)');
    wait(120_000);
    expect(offer()).toBeNull();
  });

  test.each<[string, unknown[]]>([
    ['cancel', []],
    ['confirm', [cancelDayTrip({ usageRightId: 'day', usageAgrementId: 'order' })]],
  ])('for a later day can be given back until then, after a question: %s', async (answer, actions) => {
    jest.spyOn(alerts, 'AlertPromise').mockResolvedValue(answer);
    const dispatch = jest.spyOn(store, 'dispatch');
    show(cell(dayTicket(2)));
    expect(offer()).toHaveTextContent(/before the 10\/04\/2031 - 23:59/);
    await act(async () => fireEvent.press(screen.getByText(/^Cancel this trip/)));
    expect(dispatch.mock.calls.flat()).toEqual(actions);
  });
});
