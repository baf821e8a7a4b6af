import { idTokenWith } from '@catalogue/examples/idTokens';
import { buyer, orderedAt, passReceivable, receivable } from '@catalogue/examples/orders';
import { kill, service, startApp, startSignedIn } from '@catalogue/salesKit';
import { hourMs, logIn, pass, type Tab, tokens } from '@catalogue/sessionKit';
import { alert } from '@/designSystem/overlays/alert';
import { runningWork } from '@/designSystem/overlays/loading/runningWork';
import { toast } from '@/designSystem/overlays/toast';
import { logoutPending } from '@/features/MyOrvel/state/profile/actions';
import { salesApi } from '@/features/Sales/api/salesApi';
import type { Activation, Receivable } from '@/features/Sales/records/orders';
import { navigate } from '@/navigation/actions';
import { storage } from '@/platform/storage';
import { setNetworkState } from '@/store/app/actions';
import { delayPromise } from '@/utils/delay';
import * as actions from '../state/purchases/actions';
import { activateTrip, fetchReceivables } from '../state/purchases/actions';
import { isActivating } from '../state/purchases/selectors';

jest.mock('@/designSystem/overlays/alert');
jest.mock('@/designSystem/overlays/toast', () => ({ toast: { show: jest.fn() } }));
jest.mock('@/services/analytics/analyticsService');

const [onSuccess, onError] = [jest.fn(), jest.fn()];
beforeEach(() => jest.clearAllMocks());

const tookTooLong = 'This is taking too long. Try again later.';

/** By who rides, and to where. */
const ride = (name: string, to = 'Zevrany', changes?: Partial<Receivable>) =>
  receivable(`${name} to ${to}`, 'P', {
    type: 'PASS_TICKET',
    traveler: { id: buyer.id, firstname: name, lastname: 'VERLO' },
    inputDestination: { id: to, name: to },
    ...changes,
  });
const before = ride('Ada', 'Quelmar', { beginValidityDateTime: orderedAt - 86_400_000 });

function setRides(...passTickets: Receivable[]) {
  const amountOfActivationsLeft = 12 - passTickets.length;
  service.receivables.P = passReceivable('P', 'P', { passTickets, amountOfActivationsLeft });
}

const ridesOn = (one?: Receivable) => one?.passTickets.map(({ id }) => id).slice(1);
const ridesIn = (tab: Tab) => ridesOn(tab.getState().purchases.receivables.P);

async function startWithPass() {
  setRides(before);
  return startSignedIn();
}

/** After how many seconds the service issues the tickets, if ever, for how many travellers, and what it answers. */
type Course = {
  issues?: number;
  travellers?: number;
  answers?: number;
  says?: 'issued' | 'refused' | 'nothing';
};
const courses = {
  done: { issues: 0, answers: 1, says: 'issued' },
  refused: { answers: 1, says: 'refused' },
  'done, then repeated and refused': { issues: 0, answers: 1, says: 'refused' },
  'done, and its answer lost': { issues: 0, answers: 1, says: 'nothing' },
  'done, and never answered': { issues: 0 },
  'done late': { issues: 14, answers: 15, says: 'issued' },
  'done late, and never answered': { issues: 14 },
  'refused late': { answers: 15, says: 'refused' },
  'lost on its way': { answers: 1, says: 'nothing' },
  'done for one, and refused for the other': { issues: 0, travellers: 1, answers: 1, says: 'refused' },
  'done for one, and refused late': { issues: 0, travellers: 1, answers: 15, says: 'refused' },
  'done for one, and never answered': { issues: 0, travellers: 1 },
} satisfies Record<string, Course>;

const refusal = { message: 'BLOCKED', extensions: { extraDetails: { en: 'Blocked.' } } };

let sent: jest.SpyInstance;
/** What a kill at that moment would leave of it. */
let savedWhenSent: string | null;
function follow({ issues, travellers, answers, says }: Course) {
  sent = jest.spyOn(salesApi.receivables, 'activateTrip').mockImplementation(async ({ variables }) => {
    savedWhenSent = await storage.get('root');
    const issue = () => {
      const known = service.receivables.P?.passTickets ?? [];
      const issued = variables.requests
        .slice(0, travellers)
        .map((one) => ride(String(one.traveler.firstname), one.destinationId));
      setRides(...known, ...issued);
    };
    if (issues === 0) issue();
    else if (issues) delayPromise(issues * 1000).then(issue);
    await (answers ? delayPromise(answers * 1000) : new Promise(() => {}));
    if (says === 'issued') return { success: true, data: [service.receivables.P as Receivable] };
    return { success: false, isRefused: says === 'refused', errors: says === 'refused' ? [refusal] : [] };
  });
}

const press = (tab: Tab, changes?: Partial<Activation>) =>
  tab.dispatch(
    activateTrip({
      pass: tab.getState().purchases.receivables.P ?? passReceivable('P', 'P'),
      tripsOnPass: [{ firstname: 'Ada', lastname: 'Verlo' }],
      destinationLocation: { id: 'Zevrany', name: 'Zevrany' },
      departureDate: orderedAt,
      onSuccess,
      onError,
      ...changes,
    }),
  );

/** What the traveller has heard since the last time. */
function told() {
  const outcomes = [
    ...onSuccess.mock.calls.map(() => 'success'),
    ...onError.mock.calls.map(([message]) => message),
  ];
  onSuccess.mockClear();
  onError.mockClear();
  return outcomes;
}

const tripsOnPass = [buyer, { firstname: 'Bo', lastname: 'Verlo' }];
const [none, one, two] = [[], ['Ada to Zevrany'], ['Ada to Zevrany', 'Bo to Zevrany']];

test.each<[keyof typeof courses, string, string[], string[]]>([
  ['done', 'success', two, two],
  ['done, then repeated and refused', 'success', two, two],
  ['done, and its answer lost', 'success', two, two],
  ['done, and never answered', 'success', two, two],
  ['refused', 'Blocked.', none, none],
  ['lost on its way', tookTooLong, none, none],
  ['refused late', tookTooLong, none, none],
  ['done late', tookTooLong, none, two],
  ['done late, and never answered', tookTooLong, none, two],
])('a ride for two that is %s ends with "%s"', async (course, outcome, atOnce, later) => {
  const tab = await startWithPass();
  follow(courses[course]);
  press(tab, { tripsOnPass });
  press(tab, { tripsOnPass });
  await pass();
  expect([isActivating(tab.getState()), runningWork.get().count]).toEqual([true, 1]);
  await pass(10_000);
  expect([isActivating(tab.getState()), runningWork.get().count]).toEqual([false, 0]);
  expect([told(), ridesIn(tab)]).toEqual([[outcome], atOnce]);

  await pass(10_000);
  expect([ridesIn(tab), ridesOn(service.receivables.P)]).toEqual([later, later]);
  expect(told()).toEqual(later === atOnce ? [] : ['success']);
  // By then the traveller may have another ride in mind.
  const lateText = 'Your journey has been activated: Ada Verlo, Bo Verlo, Zevrany, 09/04/2031.';
  const atOnceText = 'Your journey has been activated.';
  const worked = later === two ? [later === atOnce ? atOnceText : lateText] : [];
  expect(jest.mocked(toast.show).mock.calls.map(([text]) => text)).toEqual(worked);
  expect(sent).toHaveBeenCalledTimes(1);
  expect(savedWhenSent).toContain('"passChanges":[{');
  // Nobody is asked about it for ever.
  await pass(hourMs);
  service.asked = [];
  await pass(hourMs);
  expect([service.asked, told()]).toEqual([[], []]);
});

test.each<[keyof typeof courses, string[]]>([
  ['done for one, and refused for the other', ['success']],
  ['done for one, and refused late', ['success', tookTooLong]],
  ['done for one, and never answered', ['success', tookTooLong]],
])('a ride for two that is %s closes the form, and an alert names who has none', async (course, outcomes) => {
  const tab = await startWithPass();
  follow(courses[course]);
  press(tab, { tripsOnPass });
  await pass(90_000);
  expect([told(), ridesIn(tab), ridesOn(service.receivables.P)]).toEqual([outcomes, one, one]);
  const alerts = jest.mocked(alert).mock.calls.map(([title]) => title);
  expect(alerts).toEqual(['No journey could be activated for Bo Verlo.']);
});

test('an answer that comes while the list is waited for is none too late', async () => {
  const tab = await startWithPass();
  follow(courses['done late']);
  press(tab);
  service.answerMs = 6000;
  await pass(16_000);
  expect([told(), ridesIn(tab)]).toEqual([['success'], one]);
});

describe('after an attempt without an answer', () => {
  /** The form stays as it was filled in, with the pass of that time. */
  async function attempt(course: keyof typeof courses, tab?: Tab) {
    const app = tab ?? (await startWithPass());
    const { P: form } = app.getState().purchases.receivables;
    follow(courses[course]);
    press(app);
    await pass(10_000);
    expect(told()).toEqual([tookTooLong]);
    follow(courses.done);
    return { tab: app, again: (changes?: Partial<Activation>) => tryAgain(app, { pass: form, ...changes }) };
  }
  async function tryAgain(tab: Tab, changes?: Partial<Activation>) {
    sent.mockClear();
    press(tab, changes);
    await pass(1000);
    return [sent.mock.calls.length, ...told()];
  }
  const toOrlen = { destinationLocation: { id: 'Orlen' } };
  const forBo = { tripsOnPass: [{ firstname: 'Bo', lastname: 'Verlo' }] };

  test('the same ride waits for its answer, is shown when it comes, and only then the next is sent', async () => {
    const { tab, again } = await attempt('done late');
    expect(await again()).toEqual([0, tookTooLong]);
    await pass(5000);
    expect(told()).toEqual(['success']);
    expect(await again(toOrlen)).toEqual([1, 'success']);
    expect(ridesIn(tab)).toEqual([...one, 'Ada to Orlen']);
  });

  test.each([
    ['to another station', toOrlen],
    ['of somebody else', forBo],
  ])('a ride %s need not wait', async (_, changes) => {
    const { again } = await attempt('lost on its way');
    expect(await again(changes)).toEqual([1, 'success']);
  });

  test('a late refusal settles it, and so does a list a minute later', async () => {
    const refused = await attempt('refused late');
    await pass(5000);
    expect(await refused.again()).toEqual([1, 'success']);

    const lost = await attempt('lost on its way', refused.tab);
    await pass(40_000);
    expect(await lost.again()).toEqual([0, tookTooLong]);
    await pass(20_000);
    expect(await lost.again()).toEqual([1, 'success']);
  });

  test('for two, of whom one has a ride, the next finds that after a kill, and sends none', async () => {
    const killed = await startWithPass();
    const { P: form } = killed.getState().purchases.receivables;
    follow(courses['done for one, and never answered']);
    press(killed, { tripsOnPass });
    await kill(killed);
    const tab = await startApp();
    await pass(90_000);
    expect(await tryAgain(tab, { pass: form, tripsOnPass })).toEqual([0, 'success']);
    expect(alert).toHaveBeenCalledTimes(1);
    expect(ridesOn(service.receivables.P)).toEqual(one);
  });

  const notYet = (journey: string) =>
    `Your earlier journey has been activated, but not yet this one: ${journey}.`;
  const noneForBo = 'No journey could be activated for Bo Verlo.';
  const noneForAda2 = 'No journey could be activated for Ada Verlo (2).';
  const [quelmar, zevrany] = ['Quelmar', 'Zevrany'].map((name) => ({ id: name, name }));
  const there = { departureLocation: quelmar, destinationLocation: zevrany };
  const back = { departureLocation: zevrany, destinationLocation: quelmar };
  test.each<[string, Partial<Activation>, string, string[]]>([
    ['back', back, notYet('Zevrany – Quelmar, 09/04/2031'), []],
    ['tomorrow', { departureDate: orderedAt + 24 * hourMs }, notYet('Quelmar – Zevrany, 10/04/2031'), []],
    ['of somebody else', forBo, noneForBo, []],
    // The form would spend the first one's ride again, and closes.
    ['with a second traveller', { tripsOnPass }, noneForBo, ['success']],
    ['with a second one of the same name', { tripsOnPass: [buyer, buyer] }, noneForAda2, ['success']],
  ])('a ride %s is not taken for the one that was made before a kill', async (_, changes, text, outcomes) => {
    const killed = await startWithPass();
    const { P: form } = killed.getState().purchases.receivables;
    follow({ issues: 0 });
    press(killed);
    await kill(killed);
    const tab = await startApp();
    follow(courses.done);
    const again = (chosen = form) => tryAgain(tab, { pass: chosen, ...there, ...changes });

    expect(await again()).toEqual([0, ...outcomes]);
    expect(jest.mocked(alert).mock.calls.map(([title]) => title)).toEqual([text]);
    expect([isActivating(tab.getState()), runningWork.get().count]).toEqual([false, 0]);
    await pass(10_000);
    expect(toast.show).not.toHaveBeenCalled();

    const isFormClosed = outcomes.length > 0;
    const chosen = isFormClosed ? tab.getState().purchases.receivables.P : form;
    expect(await again(chosen)).toEqual([1, 'success']);
    await pass(10_000);
    expect(toast.show).toHaveBeenCalledTimes(1);
  });

  test.each([
    ['', {}, []],
    [', with a second traveller', { tripsOnPass }, [noneForBo]],
  ])(
    'a ride that turns up is not spent again from a form that was opened before%s',
    async (_, changes, texts) => {
      const { again } = await attempt('done late');
      await pass(10_000);
      expect(told()).toEqual(['success']);
      expect(await again(changes)).toEqual([0, 'success']);
      expect(jest.mocked(alert).mock.calls.map(([title]) => title)).toEqual(texts);
    },
  );

  test('a ride that was told is spent again, though no list shows it by that name', async () => {
    const tab = await startWithPass();
    follow(courses.done);
    press(tab);
    await pass(1000);
    expect(told()).toEqual(['success']);
    setRides(before, ride('A.'));
    await pass(hourMs);
    tab.dispatch(fetchReceivables());
    await pass(1000);
    expect(await tryAgain(tab)).toEqual([1, 'success']);
  });

  test('nobody who has seen the ride is shown it again', async () => {
    const { tab } = await attempt('done late, and never answered');
    await pass(5000);
    expect([ridesIn(tab), told()]).toEqual([one, ['success']]);
    expect(await tryAgain(tab)).toEqual([1, 'success']);
  });

  test("another phone's rides of that day are not this one's", async () => {
    const tab = await startWithPass();
    follow(courses['lost on its way']);
    const to301 = { departureLocation: { id: 'Quelmar' }, destinationLocation: { id: '301' } };
    press(tab, to301);
    const others = [before, ride('Bo', '301'), ride('Ada', 'Orlen')];
    setRides(...others);
    await pass(1000);
    expect(told()).toEqual([tookTooLong]);
    // But for capitals, accents and blanks, zeros in front of an id, and what a ticket leaves out.
    setRides(...others, ride('Á da', '00301', { inputDeparture: undefined }));
    expect(await tryAgain(tab, to301)).toEqual([0, 'success']);
  });

  test('it is found after a kill and a lost connection', async () => {
    const killed = await startWithPass();
    follow({ issues: 0 });
    press(killed);
    await kill(killed);
    service.isDown = true;
    const tab = await startApp();
    await pass(2 * 60_000);
    expect([ridesIn(tab), await tryAgain(tab)]).toEqual([none, [0, tookTooLong]]);

    service.isDown = false;
    tab.dispatch(setNetworkState({ isConnected: true, isInternetReachable: true, type: 'wifi' }));
    await pass(5000);
    expect(ridesIn(tab)).toEqual(one);
  });

  test('a list with a gap does not settle it, for it may be in there, but the tickets of its order do', async () => {
    const { again } = await attempt('lost on its way');
    service.isDown = true;
    await pass(60_000);
    Object.assign(service, { isDown: false, hasGaps: true });
    expect(await again()).toEqual([0, tookTooLong]);
    await pass(5000);
    expect(await again()).toEqual([1, 'success']);
  });

  test('every look at the purchases asks for the list', async () => {
    const { tab } = await attempt('lost on its way');
    const look = async () => {
      service.asked = [];
      tab.dispatch(navigate('Journeys'));
      tab.dispatch(navigate('Purchases'));
      await pass(1000);
      return service.asked.includes('tickets');
    };
    expect([await look(), await look()]).toEqual([true, true]);
    await pass(60_000);
    expect([await look(), await look()]).toEqual([false, false]);
  });
});

describe('since the form was opened, another device', () => {
  const unlimited = { product: { id: 'DP7', name: 'Month pass', hasUnlimitedConsumptions: true } };
  const forOneRoute = { hasFixedJourney: true };
  const byTheDay = { ...forOneRoute, product: { id: 'DP3', name: 'Eight days', hasFixedTraveler: true } };

  async function pressAfter(
    elsewhere: Receivable,
    kind?: Partial<Receivable>,
    changes?: Partial<Activation>,
  ) {
    const tab = await startWithPass();
    const seen = { ...(tab.getState().purchases.receivables.P as Receivable), ...kind };
    setRides(before, elsewhere);
    follow(courses.done);
    press(tab, { pass: seen, ...changes });
    await pass();
    return tab;
  }

  const choose = (nth: 0 | 1) => {
    jest.mocked(alert).mock.lastCall?.[2]?.[nth]?.onPress?.();
    return pass(2000);
  };

  test.each<[string, string, number, ...Parameters<typeof pressAfter>]>([
    ['has activated the same ride', 'Ada Verlo', 0, ride('Ada')],
    ['has activated it for one of two', 'Bo Verlo', 0, ride('Bo'), {}, { tripsOnPass }],
    [
      'has used a pass for one route, if only for the way back',
      'Ada Verlo',
      0,
      ride('Ada', 'Q'),
      forOneRoute,
    ],
    ['has used the day, as its panel says', '', 0, ride('Ada'), byTheDay],
    ['has activated a ride to another station', '', 1, ride('Ada', 'Orlen')],
    ['has activated and cancelled it', '', 1, ride('Ada', 'Zevrany', { status: 'CANCELED' })],
    ['has activated it on a pass without a limit', '', 1, ride('Ada'), unlimited],
  ])('%s: the question names "%s", and %d is sent without an answer', async (_, names, times, ...course) => {
    await pressAfter(...course);
    const question = `There is already a ticket for ${names} between these stations on 09/04/2031. Activate another one?`;
    expect(jest.mocked(alert).mock.calls.map(([title]) => title)).toEqual(names ? [question] : []);
    expect(sent).toHaveBeenCalledTimes(times);
    await choose(0);
  });

  test('has activated it: a no leaves the form as it is, and the next press asks again', async () => {
    const tab = await pressAfter(ride('Ada'));
    const { P: opened } = tab.getState().purchases.receivables;
    const seen = { ...(opened as Receivable), passTickets: [before] };
    await choose(0);
    expect([sent.mock.calls.length, told(), isActivating(tab.getState())]).toEqual([0, [], false]);
    press(tab, { pass: seen });
    await pass();
    await choose(1);
    expect([sent.mock.calls.length, told(), ridesIn(tab)]).toEqual([1, ['success'], [...one, ...one]]);
  });

  test.each<[string, (tab: Tab) => unknown, unknown[]]>([
    ['on the next day', () => jest.setSystemTime(orderedAt + 24 * hourMs), [undefined]],
    ['after a logout, which an alert tells', (tab) => tab.dispatch(logoutPending()), [undefined]],
    [
      'when somebody else has signed in',
      (tab) => logIn(tab, { ...tokens(1), idToken: idTokenWith({ b_clientId: 'bo' }) }),
      [],
    ],
  ])('has activated it: a yes sends nothing %s', async (_, happen, outcomes) => {
    const tab = await pressAfter(ride('Ada'));
    await happen(tab);
    await choose(1);
    if (jest.mocked(alert).mock.calls.length > 1) await choose(0);
    expect([sent.mock.calls.length, told()]).toEqual([0, outcomes]);
  });

  test('may have: the ride waits five seconds for an answer, and then goes out', async () => {
    const tab = await startWithPass();
    follow(courses.done);
    service.answerMs = 60_000;
    press(tab);
    await pass(4900);
    expect(sent).not.toHaveBeenCalled();
    await pass(200);
    expect(sent).toHaveBeenCalledTimes(1);
  });
});

test('without a login nothing is sent, and the attempt has failed', async () => {
  const tab = await startApp();
  follow(courses.done);
  press(tab);
  await pass();
  jest.mocked(alert).mock.lastCall?.[2]?.[0]?.onPress?.();
  await pass();
  expect(sent).not.toHaveBeenCalled();
  expect(told()).toEqual([undefined]);
  expect([isActivating(tab.getState()), runningWork.get().count]).toEqual([false, 0]);
});

test('a list that was asked for earlier, or lags behind, takes no new ticket away', async () => {
  const tab = await startWithPass();
  follow(courses.done);
  press(tab);
  await pass();
  service.answerMs = 2000;
  tab.dispatch(fetchReceivables());
  await pass(1000);
  setRides(before);
  await pass(2000);
  expect(ridesIn(tab)).toEqual(one);

  const quarterMs = 15 * 60_000;
  await pass(quarterMs);
  tab.dispatch(fetchReceivables());
  await pass(2000);
  expect(ridesIn(tab)).toEqual(one);

  // By then the service knows best.
  await pass(quarterMs);
  tab.dispatch(fetchReceivables());
  await pass(2000);
  expect(ridesIn(tab)).toEqual(none);
});

test('of a refusal its status is reported, and no word of the service, which repeats names', async () => {
  const tab = await startWithPass();
  const fail = jest.spyOn(actions, 'activateTripFailure');
  const errors = [{ message: 'Variable "$requests" got invalid value { firstname: "Ada" }' }];
  const refused = { success: false, isRefused: true, status: 400, errors } as const;
  jest.spyOn(salesApi.receivables, 'activateTrip').mockResolvedValue(refused);
  press(tab);
  await pass(1000);
  const [{ error } = {}] = fail.mock.lastCall ?? [];
  expect(error).toMatchObject({ httpStatusCode: 400, skipLogging: false });
  expect(error?.message).not.toContain('Ada');
});
