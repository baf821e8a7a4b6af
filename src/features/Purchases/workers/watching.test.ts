import { receivable } from '@catalogue/examples/orders';
import {
  kill,
  ordersIn,
  place,
  queueIn,
  service,
  setTicket,
  settle,
  startApp,
  startSignedIn,
  ticketsIn,
} from '@catalogue/salesKit';
import { hourMs, pass, type Tab } from '@catalogue/sessionKit';
import { alert } from '@/designSystem/overlays/alert';
import { cancelPurchase, initTicketPurchase } from '@/features/BuyTicket/state/actions';
import { navigate, reset } from '@/navigation/actions';
import { openId } from '@/platform/openId';
import { storage } from '@/platform/storage';
import { setAppState, setNetworkState } from '@/store/app/actions';
import { fetchReceivables, setReceivables, syncOrdersInBackground } from '../state/purchases/actions';

jest.mock('@/features/MyOrvel/api/profileApi');
jest.mock('@/designSystem/overlays/alert');
jest.mock('@/services/analytics/analyticsService');

const minuteMs = 60_000;

async function watch(tab: Tab, ...orderIds: string[]) {
  for (const id of orderIds) place(tab, id);
  tab.dispatch(syncOrdersInBackground());
  await pass();
  return tab;
}

async function questionsIn(ms: number) {
  service.asked = [];
  await pass(ms);
  return service.asked;
}

test('an order is asked about eagerly at first, then calmly, and no more once its ticket is here', async () => {
  const tab = await watch(await startSignedIn(), 'A');
  expect(await questionsIn(minuteMs)).toEqual(Array(12).fill('order A'));
  expect(await questionsIn(minuteMs)).toHaveLength(2);

  settle('A');
  expect(await questionsIn(hourMs)).toEqual(['order A']);
  expect([ordersIn(tab), ticketsIn(tab), queueIn(tab)]).toEqual([{ A: 'READY' }, { A: 'READY' }, []]);
});

test('two orders are asked about as one list, and each gets its tickets', async () => {
  const tab = await watch(await startSignedIn(), 'A', 'B');
  settle('A');
  settle('B');
  expect(await questionsIn(hourMs)).toEqual(['orders', 'tickets A', 'tickets B']);
  expect(ticketsIn(tab)).toEqual({ A: 'READY', B: 'READY' });
});

test.each([[['A']], [['A', 'B']]])(
  'of %j, what is ready is here, also when each answer takes 15 seconds',
  async (ids) => {
    const tab = await watch(await startSignedIn(), ...ids);
    for (const id of ids) settle(id);
    service.answerMs = 15_000;
    await pass(2 * minuteMs);
    const ready = Object.fromEntries(ids.map((id) => [id, 'READY']));
    expect([ordersIn(tab), ticketsIn(tab)]).toEqual([ready, ready]);
  },
);

test('an order that the list does not show yet stays, and is asked about by itself', async () => {
  service.unlisted = ['B'];
  const tab = await watch(await startSignedIn(), 'A', 'B');
  settle('B');
  await pass(5000);
  expect([ordersIn(tab).B, ticketsIn(tab).B]).toEqual(['READY', 'READY']);
});

test.each([
  ['still pending', () => setTicket('A', 'PENDING'), 'PENDING'],
  ['not told at all', () => delete service.receivables.A, 'PENDING'],
  ['without its picture', () => delete service.receivables.A?.base64, 'READY'],
])('a ticket that is %s when its order is ready is waited for', async (_, holdBack, status) => {
  const tab = await watch(await startSignedIn(), 'A');
  settle('A');
  holdBack();
  await pass(3 * minuteMs);
  expect([ordersIn(tab), ticketsIn(tab)]).toEqual([{ A: 'READY' }, { A: status }]);

  setTicket('A', 'READY');
  expect(await questionsIn(hourMs)).toEqual(['tickets A']);
  expect([ticketsIn(tab), queueIn(tab)]).toEqual([{ A: 'READY' }, []]);
});

test('a free order, which is never pending, gets its ticket', async () => {
  const tab = await startSignedIn();
  place(tab, 'A', { status: 'READY' });
  setTicket('A', 'READY');
  await watch(tab);
  expect(ticketsIn(tab)).toEqual({ A: 'READY' });
});

test.each(['FAILED', 'TIMEDOUT', 'CANCELED', 'REIMBURSE'])(
  'a ticket that is ready after all, though its order was %s, gets its code',
  async (status) => {
    const tab = await watch(await startSignedIn(), 'A');
    settle('A', status, 'PENDING');
    await pass(hourMs);
    setTicket('A', 'READY');
    const base64 = service.receivables.A?.base64;
    service.receivables.A = receivable('A', 'A', { base64: undefined });
    tab.dispatch(fetchReceivables());
    await pass(minuteMs);
    service.receivables.A = receivable('A', 'A', { base64 });
    await pass(2 * minuteMs);
    expect([ordersIn(tab), tab.getState().purchases.receivables.A?.base64]).toEqual([{ A: status }, base64]);
  },
);

test.each(['FAILED', 'TIMEDOUT', 'CANCELED'])(
  'no ticket is waited for when the order is %s',
  async (status) => {
    const tab = await watch(await startSignedIn(), 'A');
    settle('A', status, 'PENDING');
    expect(await questionsIn(hourMs)).toEqual(['order A', 'tickets A']);
    expect(queueIn(tab)).toEqual([]);
  },
);

test.each([
  ['fails', { isDown: true }],
  ['stalls', { answerMs: hourMs }],
])('a service that %s for a while ends neither watching', async (_, trouble) => {
  const tab = await watch(await startSignedIn(), 'A');
  for (const change of [() => settle('A', 'READY', 'PENDING'), () => setTicket('A', 'READY')]) {
    Object.assign(service, trouble);
    change();
    await pass(2 * minuteMs);
    Object.assign(service, { isDown: false, answerMs: 0 });
    await pass(2 * minuteMs);
  }
  expect(ticketsIn(tab)).toEqual({ A: 'READY' });
});

test('watching without a token shows no alert', async () => {
  jest.spyOn(openId, 'refresh').mockRejectedValue(new TypeError('Network request failed'));
  const tab = await startSignedIn(hourMs);
  await pass(hourMs);
  place(tab, 'B', { status: 'READY' });
  await watch(tab, 'A');
  await pass(minuteMs);
  expect(openId.refresh).toHaveBeenCalled();
  expect(alert).not.toHaveBeenCalled();
});

const beginPurchase = (tab: Tab) => {
  for (const step of [reset([{ routeName: 'App' }]), initTicketPurchase({}), navigate('NewPurchase', {})])
    tab.dispatch(step);
};

test.each([
  ['ends', cancelPurchase()],
  ['is left by a link', reset([{ routeName: 'App' }])],
])('nothing is asked during a purchase, however long, but as soon as it %s', async (_, end) => {
  const tab = await startSignedIn();
  place(tab, 'B', { status: 'READY' });
  await watch(tab, 'A');
  beginPurchase(tab);
  settle('A');
  settle('B');
  expect(await questionsIn(hourMs)).toEqual([]);

  tab.dispatch(end);
  await pass();
  expect(ticketsIn(tab)).toEqual({ A: 'READY', B: 'READY' });
});

test('but the code that the list of all has left out is', async () => {
  const tab = await startSignedIn();
  setTicket('A', 'READY');
  beginPurchase(tab);
  const withoutCode = { base64: undefined, isCodeDue: true };
  tab.dispatch(setReceivables({ receivables: [receivable('A', 'A', withoutCode)] }));
  await watch(tab);
  expect(tab.getState().purchases.receivables.A?.base64).toBe('picture of A');
});

describe.each([
  ['right', 0],
  ['three hours ahead', -3 * hourMs],
  ['three hours behind', 3 * hourMs],
])("with the phone's clock %s", (_, serviceLead) => {
  test.each(['PENDING', 'READY'])(
    'a %s order without a ticket is watched for half an hour',
    async (status) => {
      const tab = await startSignedIn();
      const at = Date.now() + serviceLead;
      place(tab, 'A', { status, creationDateTime: at, lastUpdateDateTime: at });
      await watch(tab);
      expect(await questionsIn(minuteMs)).toHaveLength(12);
      expect(await questionsIn(29 * minuteMs)).toHaveLength(58);
      expect(await questionsIn(5 * hourMs)).toEqual([]);
      expect(queueIn(tab)).toEqual([]);
    },
  );
});

test('answers that change nothing write nothing, and leave every record the same object', async () => {
  const tab = await watch(await startSignedIn(), 'A');
  const before = tab.getState().purchases;
  const writes = [jest.spyOn(storage, 'set'), jest.spyOn(storage, 'setAll')];
  expect(await questionsIn(minuteMs)).not.toEqual([]);
  expect(tab.getState().purchases).toBe(before);
  for (const write of writes) expect(write).not.toHaveBeenCalled();
});

describe('an hour after a kill', () => {
  async function restart(tab: Tab, meanwhile: () => void, runMs = hourMs) {
    await kill(tab);
    meanwhile();
    await pass(hourMs);
    service.asked = [];
    const next = await startApp();
    await pass(runMs);
    return next;
  }

  test.each([[['A']], [['A', 'B']]])(
    'the orders %j and their tickets are those of the service',
    async (ids) => {
      const tab = await restart(await watch(await startSignedIn(), ...ids), () => {
        for (const id of ids) settle(id);
      });
      const ready = Object.fromEntries(ids.map((id) => [id, 'READY']));
      expect([ordersIn(tab), ticketsIn(tab)]).toEqual([ready, ready]);
    },
  );

  test('an order that is still pending is asked about once at the start, and once at each return', async () => {
    const tab = await restart(await watch(await startSignedIn(), 'A'), () => {});
    expect(service.asked).toEqual(['order A']);
    tab.dispatch(setAppState('background'));
    expect(await questionsIn(hourMs)).toEqual([]);
    tab.dispatch(setAppState('active'));
    expect(await questionsIn(hourMs)).toEqual(['order A']);
  });

  describe.each([
    ['PENDING', 'a pending'],
    ['READY', 'a pending'],
    ['READY', 'no'],
  ])('a start that finds no service, with a %s order and %s ticket', (status, ticket) => {
    async function startOffline(runMs: number) {
      const tab = await startSignedIn();
      place(tab, 'A', { status });
      if (ticket === 'no') tab.dispatch(setReceivables({ receivables: [] }));
      settle('A');
      return restart(tab, () => Object.assign(service, { isDown: true }), runMs);
    }

    test('asks again until it is answered', async () => {
      const tab = await startOffline(2 * minuteMs);
      service.isDown = false;
      await pass(minuteMs);
      expect([ordersIn(tab), ticketsIn(tab)]).toEqual([{ A: 'READY' }, { A: 'READY' }]);
    });

    test('does not ask for ever, but again when the connection is back', async () => {
      const tab = await startOffline(5 * hourMs);
      expect(service.asked).toHaveLength(10);
      service.isDown = false;
      tab.dispatch(setNetworkState({ isConnected: true, isInternetReachable: true, type: 'wifi' }));
      await pass(5000);
      expect(tab.getState().purchases.receivables.A?.base64).toBe('picture of A');
    });
  });

  test('a ticket that took longer than its watching is there', async () => {
    const first = await startSignedIn();
    place(first, 'A', { status: 'READY' });
    await watch(first);
    await pass(hourMs);
    expect(ticketsIn(await restart(first, () => setTicket('A', 'READY')))).toEqual({ A: 'READY' });
  });

  test('so is one that was saved before its order could be, unless it has run out', async () => {
    const first = await startSignedIn();
    const runOut = receivable('B', 'B', { status: 'PENDING', endValidityDateTime: Date.now() });
    first.dispatch(setReceivables({ receivables: [receivable('A', 'A', { status: 'PENDING' }), runOut] }));
    const tab = await restart(first, () => setTicket('A', 'READY'));
    expect([ticketsIn(tab).A, service.asked]).toEqual(['READY', ['tickets A']]);
  });
});

test('a tab takes over the order of one that is closed, and loses none of its own', async () => {
  const [one, other] = [await startSignedIn(), await startApp()];
  await pass(minuteMs);
  place(one, 'A');
  await kill(one);
  place(other, 'B');
  settle('A');
  await pass(5000);
  expect(ticketsIn(other)).toEqual({ A: 'READY', B: 'PENDING' });
});
