import { idTokenWith } from '@catalogue/examples/idTokens';
import { orderedAt, passReceivable, receivable } from '@catalogue/examples/orders';
import {
  kill,
  ordersIn,
  place,
  service,
  setTicket,
  settle,
  startApp,
  startSignedIn,
  ticketsIn,
} from '@catalogue/salesKit';
import { hourMs, logIn, pass, type Tab, tokens } from '@catalogue/sessionKit';
import { alert } from '@/designSystem/overlays/alert';
import { profileApi } from '@/features/MyOrvel/api/profileApi';
import { logout } from '@/features/MyOrvel/state/profile/actions';
import { salesApi } from '@/features/Sales/api/salesApi';
import type { Receivable } from '@/features/Sales/records/orders';
import { navigate } from '@/navigation/actions';
import { openId } from '@/platform/openId';
import { storage } from '@/platform/storage';
import { setAppState, setCurrentLanguage, setNetworkState } from '@/store/app/actions';
import { catchUp } from '@/store/restore';
import {
  fetchReceivables,
  fetchReceivablesForOrder,
  syncOrdersInBackground,
} from '../state/purchases/actions';
import {
  areReceivablesUnknown,
  hadReceivablesBefore,
  isLoadingReceivables,
} from '../state/purchases/selectors';

jest.mock('@/features/MyOrvel/api/profileApi');
jest.mock('@/designSystem/overlays/alert');
jest.mock('@/services/analytics/analyticsService');

const minuteMs = 60_000;

/** Signed in, with one ticket from before. */
function withOldTicket(lifeMs?: number) {
  setTicket('old', 'READY');
  return startSignedIn(lifeMs);
}

async function fetchAll(tab: Tab, answerMs = 0) {
  service.answerMs = answerMs;
  tab.dispatch(fetchReceivables());
  await pass();
  service.answerMs = 0;
}

test('a login fetches all tickets, and their pictures are kept beside the record', async () => {
  await kill(await withOldTicket());
  expect(await storage.get('root')).not.toContain('picture of old');
  service.isDown = true;
  expect((await startApp()).getState().purchases.receivables.old?.base64).toBe('picture of old');
});

test('on a slow line the codes come one by one, first what holds today, and a kill leaves what is there', async () => {
  const onDay = (id: string, inDays: number) => {
    const beginValidityDateTime = orderedAt + 24 * hourMs * inDays;
    const endValidityDateTime = beginValidityDateTime + hourMs;
    service.receivables[id] = receivable(id, id, { beginValidityDateTime, endValidityDateTime });
  };
  for (const [id, inDays] of Object.entries({ over: -1, later: 7, tomorrow: 1, today: 0 })) onDay(id, inDays);
  service.answerMs = 50_000;
  const tab = await logIn(await startApp());
  await pass(120_000);
  await kill(tab);
  expect(service.asked).toEqual(['tickets', 'tickets today', 'tickets tomorrow']);

  service.isDown = true;
  const { receivables } = (await startApp()).getState().purchases;
  const withCode = Object.values(receivables).filter(({ base64 }) => base64);
  expect([Object.keys(receivables).length, withCode.map(({ id }) => id)]).toEqual([4, ['today']]);
});

test('a code that the service has replaced is fetched, and the old one stands until then', async () => {
  const tab = await withOldTicket();
  const codes = () => tab.getState().purchases.receivables.old?.base64;
  service.receivables.old = receivable('old', 'old', { ticketNumber: 'new', base64: 'new picture' });
  await fetchAll(tab, 4000);
  expect(codes()).toBe('picture of old');
  await pass(4000);
  expect([service.asked, codes()]).toEqual([['tickets', 'tickets old'], 'new picture']);
});

test('tickets that a kill after the login has kept away come by themselves after the next start', async () => {
  setTicket('old', 'READY');
  service.answerMs = 6000;
  await kill(await logIn(await startApp()));
  service.answerMs = 0;
  const tab = await startApp();
  expect(ticketsIn(tab)).toEqual({});
  await pass(5000);
  expect(ticketsIn(tab)).toEqual({ old: 'READY' });
});

test('the overview fetches a list that is not fresh whenever the traveller turns to it, and never alerts', async () => {
  const tab = await withOldTicket(hourMs);
  tab.dispatch(navigate('Purchases'));
  await pass(5 * minuteMs);
  expect(service.asked).toEqual([]);
  tab.dispatch(navigate('Journeys'));
  await pass();
  expect(service.asked).toEqual([]);

  const turnTo = [
    () => tab.dispatch(navigate('Purchases')),
    () => {
      tab.dispatch(setAppState('background'));
      tab.dispatch(setAppState('active'));
    },
  ];
  for (const turn of turnTo) {
    turn();
    turn();
    await pass(6 * minuteMs);
    expect(service.asked.splice(0)).toEqual(['tickets']);
  }
  await pass(hourMs);
  jest.spyOn(openId, 'refresh').mockRejectedValue(new Error('no connection'));
  tab.dispatch(navigate('Purchases'));
  await pass(minuteMs);
  expect(alert).not.toHaveBeenCalled();
});

test('in another language the overview fetches even a fresh list, and after a failure', async () => {
  const tab = await withOldTicket();
  service.isDown = true;
  await fetchAll(tab);
  tab.dispatch(setCurrentLanguage('fr'));
  tab.dispatch(navigate('Purchases'));
  await pass();
  expect(service.asked).toEqual(['tickets', 'tickets']);
});

test.each([
  ['here', setCurrentLanguage('fr')],
  ['in another tab', catchUp({ app: { language: 'fr' } })],
])(
  'a list on its way when the language changes %s is asked for again, and a return then brings no other',
  async (_, change) => {
    const tab = await withOldTicket();
    service.answerMs = 1000;
    tab.dispatch(fetchReceivables());
    await pass(500);
    tab.dispatch(change);
    expect(service.asked).toEqual(['tickets']);
    await pass(hourMs);
    expect(service.asked).toEqual(['tickets', 'tickets']);

    service.isDown = true;
    tab.dispatch(setCurrentLanguage('de'));
    tab.dispatch(setAppState('active'));
    await pass(minuteMs);
    expect(service.asked).toHaveLength(2);
  },
);

test('a list that could not be had counts as asked for, until the connection has come back', async () => {
  const tab = await withOldTicket(24 * hourMs);
  const turnTo = async () => {
    tab.dispatch(navigate('Journeys'));
    tab.dispatch(navigate('Purchases'));
    await pass(minuteMs);
    return service.asked.splice(0).length;
  };
  await pass(10 * minuteMs);
  service.isDown = true;
  expect([await turnTo(), await turnTo(), await turnTo()]).toEqual([1, 0, 0]);

  const report = { isConnected: true, isInternetReachable: true, type: 'wifi' };
  tab.dispatch(setNetworkState({ ...report, isInternetReachable: false }));
  tab.dispatch(setNetworkState(report));
  expect([await turnTo(), await turnTo()]).toEqual([1, 0]);
  await pass(5 * minuteMs);
  expect(await turnTo()).toBe(1);
});

test('the whole list takes away what the service no longer has', async () => {
  const tab = await withOldTicket();
  service.receivables = {};
  setTicket('new', 'READY');
  await fetchAll(tab);
  expect(ticketsIn(tab)).toEqual({ new: 'READY' });
});

test.each([
  ['an empty list', { receivables: {} }, 0],
  ['a failure', { isDown: true }, 0],
  ['no answer', {}, hourMs],
])('%s leaves the tickets, and the time of the last fetch', async (_, trouble, answerMs) => {
  const tab = await withOldTicket();
  const before = tab.getState().purchases;
  Object.assign(service, trouble);
  await fetchAll(tab, answerMs);
  await pass(60_000);
  const failure = {
    isReceivablesAnswerMissing: expect.any(Boolean),
    receivablesFailedAt: expect.any(Number),
  };
  expect(tab.getState().purchases).toEqual({ ...before, ...failure });
});

test('to have bought nothing is an answer, and no answer does not mean that', async () => {
  service.isDown = true;
  const tab = await startSignedIn();
  expect(areReceivablesUnknown(tab.getState())).toBe(true);
  service.isDown = false;
  await fetchAll(tab);
  expect(areReceivablesUnknown(tab.getState())).toBe(false);
});

test.each(['before', 'after'])(
  'a slow list takes nothing from an order made %s it was asked',
  async (when) => {
    const tab = await withOldTicket();
    if (when === 'before') place(tab, 'A');
    await fetchAll(tab, 4000);
    if (when === 'after') place(tab, 'A');
    settle('A');
    tab.dispatch(syncOrdersInBackground());
    await pass(4000);
    expect(isLoadingReceivables(tab.getState())).toBe(false);
    expect(ticketsIn(tab)).toEqual({ old: 'READY', A: 'READY' });
  },
);

test.each(['this tab', 'another'])(
  'a slow list gives a pass no ride back that %s knows of',
  async (place) => {
    const withRides = (amountOfActivationsLeft: number) => {
      service.receivables.P = receivable('P', 'P', { type: 'PASS', amountOfActivationsLeft });
    };
    withRides(12);
    const tab = await startSignedIn();
    const other = place === 'another' ? await startApp() : tab;
    withRides(11);
    await fetchAll(tab, 4000);
    withRides(10);
    other.dispatch(fetchReceivablesForOrder({ orderId: 'P' }));
    await pass(4000);
    const left = [tab, other].map((one) => one.getState().purchases.receivables.P?.amountOfActivationsLeft);
    expect(left).toEqual([10, 10]);
  },
);

test('a list that lags behind keeps the newest ticket', async () => {
  const tab = await withOldTicket();
  place(tab, 'A');
  settle('A');
  tab.dispatch(syncOrdersInBackground());
  await pass(60_000);
  service.unlisted = ['A'];
  await fetchAll(tab);
  expect(ticketsIn(tab)).toEqual({ old: 'READY', A: 'READY' });
});

test('an answer about one order keeps what only the whole list tells', async () => {
  const product = { id: 'DP1', name: 'Twelve rides' };
  const travelerCard = { cardNumber: '123' };
  service.receivables.P = receivable('P', 'P', {
    product: { ...product, trajectType: 'TRAJECT' },
    travelerCard,
  });
  const tab = await startSignedIn();
  const before = tab.getState().purchases.receivables;
  service.receivables.P = receivable('P', 'P', {
    product: { ...product, trajectType: undefined },
    travelerCard: undefined,
  });
  tab.dispatch(fetchReceivablesForOrder({ orderId: 'P' }));
  await pass();
  expect(service.asked).toEqual(['tickets P']);
  expect(tab.getState().purchases.receivables).toBe(before);
});

test('a list in which a field has failed takes neither the picture nor the ticket', async () => {
  const tab = await withOldTicket();
  const before = tab.getState().purchases.receivables;
  service.receivables.old = receivable('old', 'old', { base64: undefined, traveler: undefined });
  await fetchAll(tab);
  expect(service.asked).toEqual(['tickets']);
  expect(tab.getState().purchases.receivables).toEqual(before);
});

const withoutPicture = { base64: undefined };

test.each([
  ['is still pending', { ...withoutPicture, status: 'PENDING' }],
  ['is ready without its picture', withoutPicture],
])('a ticket that %s at the login is waited for, also after a restart', async (_, changes) => {
  service.receivables.A = receivable('A', 'A', changes);
  await kill(await startSignedIn());
  const tab = await startApp();
  setTicket('A', 'READY');
  await pass(5000);
  expect(tab.getState().purchases.receivables.A).toMatchObject({
    status: 'READY',
    base64: 'picture of A',
  });
});

const travelerCard = { cardNumber: '123' };

test('no picture is waited for that there may never be', async () => {
  service.receivables = {
    pass: passReceivable('pass', 'A'),
    onCard: receivable('onCard', 'B', { ...withoutPicture, travelerCard }),
    unknown: receivable('unknown', 'C', { ...withoutPicture, travelerCard }),
    over: receivable('over', 'D', { ...withoutPicture, endValidityDateTime: orderedAt - 1 }),
  };
  service.unknown = ['C'];
  const tab = await logIn(await startApp(), tokens(0, 72 * hourMs));
  await pass(hourMs);
  await fetchAll(tab);
  await kill(tab);
  await startApp();
  await pass(hourMs);
  expect(service.asked).toEqual(['tickets', 'tickets B', 'tickets C', 'tickets']);
});

test('an order that stays refused is soon not asked any more whether there is a code on a travel card', async () => {
  service.receivables = { onCard: receivable('onCard', 'B', { ...withoutPicture, travelerCard }) };
  const ask = jest.spyOn(salesApi.receivables, 'getByOrder');
  ask.mockResolvedValue({ success: false, status: 200 });
  const tab = await logIn(await startApp(), tokens(0, 72 * hourMs));
  await pass(minuteMs);
  expect(ask).toHaveBeenCalled();
  ask.mockClear();
  await pass(hourMs);
  await kill(tab);
  await startApp();
  await pass(hourMs);
  expect(ask).not.toHaveBeenCalled();
});

test('an order that is refused once is asked again for the code on a travel card', async () => {
  service.receivables = { onCard: receivable('onCard', 'B', { travelerCard, base64: 'code' }) };
  jest.spyOn(salesApi.receivables, 'getByOrder').mockResolvedValueOnce({ success: false, status: 200 });
  const tab = await startSignedIn();
  await pass(minuteMs);
  expect(tab.getState().purchases.receivables.onCard?.base64).toBe('code');
});

/** Activated on another device, on a subscription that was bought a month ago. */
function setDay(base64?: string, more: Partial<Receivable> = {}) {
  const subscription = { isTrivo: true, travelerCard, issuingDateTime: orderedAt - 30 * 24 * hourMs };
  const day = receivable('day', 'P', { ...subscription, type: 'PASS_TICKET', base64 });
  service.receivables = { P: passReceivable('P', 'P', { ...subscription, ...more, passTickets: [day] }) };
}

const codeOfDay = (tab: Tab) => tab.getState().purchases.receivables.P?.passTickets[0]?.base64;

test.each([
  [2, 'by itself'],
  [20, 'by itself'],
  [200, 'by itself'],
  [20, 'after a restart'],
  [200, 'after a restart'],
])('a code that is drawn %d seconds after the login comes %s', async (seconds, way) => {
  setDay();
  let tab = await logIn(await startApp(), tokens(0, 72 * hourMs));
  await pass(1000);
  if (way === 'after a restart') {
    await kill(tab);
    tab = await startApp();
  }
  await pass((seconds - 1) * 1000);
  setDay('code');
  await pass(seconds * 1000 + 5000);
  expect(codeOfDay(tab)).toBe('code');
});

test('what never gets its code is asked for ever more rarely, for half an hour, and again at each return', async () => {
  setDay();
  const tab = await startSignedIn();
  await pass(hourMs / 2 + minuteMs);
  expect(service.asked.splice(0)).toEqual(['tickets P', 'codes', ...Array(8).fill('tickets P')]);
  await pass(5 * hourMs);
  expect(service.asked).toEqual([]);
  tab.dispatch(setAppState('background'));
  tab.dispatch(setAppState('active'));
  await pass(5000);
  expect(service.asked).toEqual(['tickets P']);
});

test.each([
  ['its order does not tell', {}],
  ['belongs to no order', { orderId: undefined }],
])('a code that %s comes with those of all, asked for only while it is missing', async (_, more) => {
  setDay(undefined, more);
  service.unknown = ['P'];
  await kill(await logIn(await startApp(), tokens(0, 72 * hourMs)));
  expect(service.asked).toEqual(['tickets', 'tickets P', 'codes']);

  const tab = await startApp();
  await pass(10 * minuteMs);
  const countOfAll = () => service.asked.splice(0).filter((question) => question === 'codes').length;
  countOfAll();
  tab.dispatch(navigate('Purchases'));
  await pass(minuteMs);
  expect(countOfAll()).toBe(1);
  setDay('code', more);
  await fetchAll(tab);
  expect([codeOfDay(tab), countOfAll()]).toEqual([undefined, 0]);
  await pass(4 * minuteMs);
  await fetchAll(tab);
  expect([codeOfDay(tab), countOfAll()]).toEqual(['code', 1]);
  await pass(hourMs);
  await fetchAll(tab);
  expect(service.asked).toEqual(['tickets']);
});

test('a code whose order is refused comes with those of all, too', async () => {
  setDay('code');
  jest.spyOn(salesApi.receivables, 'getByOrder').mockResolvedValue({ success: false, status: 200 });
  expect(codeOfDay(await startSignedIn())).toBe('code');
});

test('a list of all codes that can not be had is not asked for again at once', async () => {
  setDay();
  const ask = jest.spyOn(salesApi.receivables, 'getWithCodes').mockRejectedValue(new Error('a poor line'));
  const tab = await startSignedIn();
  tab.dispatch(navigate('Purchases'));
  await pass(4 * minuteMs);
  expect(ask).toHaveBeenCalledTimes(1);
});

test('a list that is asked for on the return to a tab has the last word, also on what another has saved', async () => {
  const [tab, other] = [await withOldTicket(), await startApp()];
  tab.dispatch(navigate('Purchases'));
  await pass(6 * minuteMs);
  setTicket('given back', 'READY');
  await fetchAll(other);
  delete service.receivables['given back'];
  tab.dispatch(setAppState('background'));
  tab.dispatch(setAppState('active'));
  await pass(minuteMs);
  expect(ticketsIn(tab)).toEqual({ old: 'READY' });
});

test('the refresh that a fetch waits for starts no second one, and drops nothing', async () => {
  const tab = await withOldTicket(hourMs);
  place(tab, 'A');
  await pass(hourMs);
  jest.spyOn(openId, 'refresh').mockResolvedValue(tokens(1));
  await fetchAll(tab);
  expect(openId.refresh).toHaveBeenCalledTimes(1);
  expect(service.asked).toEqual(['tickets']);
  expect(tab.heard.filter(fetchReceivables.match)).toHaveLength(2);
  expect(ordersIn(tab)).toEqual({ A: 'PENDING' });
});

test('somebody who signs in over a traveller gets nothing of theirs, not from a late answer either', async () => {
  await kill(await withOldTicket());
  const tab = await startApp();
  place(tab, 'A');
  await fetchAll(tab, 4000);
  service.receivables = { his: receivable('his', 'his', { traveler: { id: 'bo' } }) };
  await logIn(tab, { ...tokens(1), idToken: idTokenWith({ b_clientId: 'bo' }) });
  await pass(hourMs / 2);
  expect([ordersIn(tab), ticketsIn(tab)]).toEqual([{}, { his: 'READY' }]);
});

test('a logout takes orders and tickets from every tab and from the phone', async () => {
  jest.mocked(profileApi.logOut).mockResolvedValue({ status: 200 });
  const [tab, other] = [await withOldTicket(), await startApp()];
  await fetchAll(tab, 4000);
  tab.dispatch(logout());
  await pass(4000);
  place(other, 'A');
  await pass();
  for (const each of [tab, other, await startApp()]) {
    expect([ordersIn(each), ticketsIn(each)]).toEqual([{}, {}]);
    expect([isLoadingReceivables(each.getState()), hadReceivablesBefore(each.getState())]).toEqual([
      false,
      true,
    ]);
  }
  expect(await storage.get('root.purchases.receivables')).toBeNull();
});
