import { buyer, orderedAt, passReceivable, receivable } from '@catalogue/examples/orders';
import { kill, service, startApp, startSignedIn } from '@catalogue/salesKit';
import { pass, type Tab } from '@catalogue/sessionKit';
import { alert } from '@/designSystem/overlays/alert';
import { runningWork } from '@/designSystem/overlays/loading/runningWork';
import { salesApi } from '@/features/BuyTicket/api/salesApi';
import type { SalesResult } from '@/features/BuyTicket/api/salesResult';
import { delayPromise } from '@/utils/delay';
import type { Activation, Receivable } from '../records';
import { activateTrip, fetchReceivables } from '../state/purchases/actions';
import { isActivating } from '../state/purchases/selectors';

jest.mock('@/designSystem/overlays/alert');
jest.mock('@/services/analytics/analyticsService');

const [onSuccess, onError] = [jest.fn(), jest.fn()];

const ride = (id: string, changes?: Partial<Receivable>) =>
  receivable(id, 'P', { type: 'PASS_TICKET', ...changes });
const old = ride('old', { beginValidityDateTime: orderedAt - 86_400_000 });

const usedFor = (...passTickets: Receivable[]) =>
  passReceivable('P', 'P', { passTickets, amountOfActivationsLeft: 12 - passTickets.length });
const [before, after] = [usedFor(old), usedFor(old, ride('Ada'), ride('Bo'))];

async function startWithPass() {
  service.receivables.P = before;
  return startSignedIn();
}

const refusal = (en: string): SalesResult<Receivable[]> => ({
  success: false,
  isRefused: true,
  errors: [{ message: 'CARD_BLOCKED', extensions: { extraDetails: { en } } }],
});

/** What the service answers after a second, and whether it has issued the tickets by then. */
const answers = {
  done: { isDone: true, result: { success: true, data: [after] } },
  refused: { isDone: false, result: refusal('Blocked.') },
  lost: { isDone: true, result: { success: false } },
  failed: { isDone: false, result: { success: false } },
} satisfies Record<string, { isDone: boolean; result: SalesResult<Receivable[]> }>;

/** A ride today for two. */
function activate(tab: Tab, answer: keyof typeof answers, changes?: Partial<Activation>) {
  const { isDone, result } = answers[answer];
  const ask = jest.spyOn(salesApi.receivables, 'activateTrip').mockImplementation(async () => {
    if (isDone) service.receivables.P = after;
    await delayPromise(1000);
    return result;
  });
  tab.dispatch(
    activateTrip({
      pass: before,
      tripsOnPass: [buyer, { firstname: 'Bo', lastname: 'Verlo' }],
      departureDate: orderedAt,
      onSuccess,
      onError,
      ...changes,
    }),
  );
  return ask;
}

function passIn(tab: Tab) {
  const { passTickets, amountOfActivationsLeft } = tab.getState().purchases.receivables.P ?? before;
  return [...passTickets.map(({ id }) => id), amountOfActivationsLeft];
}
const [unused, used] = [
  ['old', 11],
  ['old', 'Ada', 'Bo', 9],
];

beforeEach(() => jest.clearAllMocks());

test.each([
  ['done', used, onSuccess, [after]],
  // Whoever heard of a failure would try again, and spend two more rides.
  ['lost', used, onSuccess, [expect.objectContaining({ id: 'P' })]],
  ['refused', unused, onError, 'Blocked.'],
  ['failed', unused, onError, undefined],
] as const)('an activation that is %s leaves %j on the pass', async (answer, left, callback, told) => {
  const tab = await startWithPass();
  const ask = activate(tab, answer);
  activate(tab, answer);
  await pass();
  expect([isActivating(tab.getState()), runningWork.get().count]).toEqual([true, 1]);

  await pass(1000);
  expect([isActivating(tab.getState()), runningWork.get().count]).toEqual([false, 0]);
  expect(ask).toHaveBeenCalledTimes(1);
  expect([...onSuccess.mock.calls, ...onError.mock.calls]).toEqual([[told]]);
  expect(callback).toHaveBeenCalledTimes(1);
  expect(passIn(tab)).toEqual(left);
  expect(service.asked).toContain('tickets');
});

test('an activation that never ends is given up, and the app looks for its tickets', async () => {
  const tab = await startWithPass();
  activate(tab, 'lost').mockImplementation(() => new Promise(() => {}));
  service.receivables.P = after;
  await pass(10_000);
  expect(onSuccess).toHaveBeenCalledTimes(1);
  expect(passIn(tab)).toEqual(used);
});

describe('after an answer that was lost with the connection', () => {
  async function loseAnswer() {
    const tab = await startWithPass();
    service.isDown = true;
    activate(tab, 'lost');
    await pass(1000);
    expect(onError).toHaveBeenCalledTimes(1);
    return tab;
  }

  async function activateAgain(tab: Tab, changes?: Partial<Activation>) {
    const ask = activate(tab, 'done', changes);
    ask.mockClear();
    await pass(1000);
    return ask.mock.calls.length;
  }

  test('nothing is sent before the tickets can be looked for, and then they are found', async () => {
    const tab = await loseAnswer();
    expect(await activateAgain(tab)).toBe(0);
    expect(onError).toHaveBeenCalledTimes(2);
    service.isDown = false;
    expect(await activateAgain(tab)).toBe(0);
    expect(onSuccess).toHaveBeenCalledTimes(1);
    expect(passIn(tab)).toEqual(used);
  });

  test('they are found although the app was killed, or the list was late', async () => {
    await kill(await loseAnswer());
    const tab = await startApp();
    service.isDown = false;
    service.receivables.P = before;
    await pass(5000);
    service.receivables.P = after;
    expect(await activateAgain(tab)).toBe(0);
    expect(passIn(tab)).toEqual(used);
  });

  test.each<[string, Partial<Activation>]>([
    ['the way back', { departureLocation: { id: 'Zevrany' } }],
    ['a ride for others, once its tickets were seen', { pass: after }],
  ])('%s is asked for all the same', async (_, changes) => {
    const tab = await loseAnswer();
    service.isDown = false;
    expect(await activateAgain(tab, changes)).toBe(1);
  });
});

test('without a login nothing is sent, and the attempt has failed', async () => {
  const tab = await startApp();
  const ask = activate(tab, 'done');
  await pass();
  jest.mocked(alert).mock.lastCall?.[2]?.[0]?.onPress?.();
  await pass();
  expect(ask).not.toHaveBeenCalled();
  expect(onError).toHaveBeenCalledTimes(1);
  expect([isActivating(tab.getState()), runningWork.get().count]).toEqual([false, 0]);
});

test('a list that was asked for earlier, or lags behind, takes no new ticket away', async () => {
  const tab = await startWithPass();
  service.answerMs = 2000;
  tab.dispatch(fetchReceivables());
  activate(tab, 'done');
  await pass(1000);
  service.receivables.P = before;
  await pass(2000);
  expect(passIn(tab)).toEqual(used);

  const quarterMs = 15 * 60_000;
  await pass(quarterMs);
  tab.dispatch(fetchReceivables());
  await pass(2000);
  expect(passIn(tab)).toEqual(used);

  // By then the service knows best.
  await pass(quarterMs);
  tab.dispatch(fetchReceivables());
  await pass(2000);
  expect(passIn(tab)).toEqual(unused);
});
