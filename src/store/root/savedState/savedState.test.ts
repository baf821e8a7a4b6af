import { combineReducers, configureStore, type UnknownAction } from '@reduxjs/toolkit';
import { deleteFavourites, setFavoriteLocation } from '@/features/Home/state/locations/actions';
import { getFavorites } from '@/features/Home/state/locations/selectors';
import { toggleTutorialStatus } from '@/features/Home/state/tutorial/actions';
import { toggleUserPromoPermission } from '@/features/MyOrvel/state/profile/actions';
import { setRoutePlannerLimit } from '@/features/RoutePlanner/state/routeplanner/actions';
import { appState } from '@/platform/appState';
import { secureStore } from '@/platform/secureStore';
import { storage } from '@/platform/storage';
import type { Storage, Texts } from '@/platform/storage/types';
import { logError } from '@/services/crashReporting';
import { setAppState, setCurrentLanguage, setNetworkState } from '@/store/app/actions';
import { apartIn, type Kept, listOf, namingTraveller, personal, recordOf, whole } from '@/store/kept';
import { restore } from '@/store/restore';
import { saveNow } from '@/store/saveNow';
import { hasMembers, isText, orNull } from '@/utils/checks';
import { delayPromise } from '@/utils/delay';
import { createStore } from '../store';
import { restoring } from './restoring';
import { createSaver } from './saver';

jest.mock('@/services/crashReporting');
jest.mock('@/config/settings', () => ({
  ...jest.requireActual('@/config/settings'),
  isInstabugJSErrorLoggingEnabled: () => true,
}));

/** A store of texts that takes a moment for everything, and can be made to fail. */
function takeOver(place: Texts) {
  const disk = {
    texts: new Map<string, string>(),
    written: [] as string[],
    readMs: 1,
    writeMs: 1,
    canRead: true,
    canWrite: true,
    /** What can't be read until it is written anew. */
    damaged: new Set<string>(),
    /** For so many texts. */
    room: Number.POSITIVE_INFINITY,
  };
  const put = (key: string, text?: string | null) => {
    const fits = text == null || disk.texts.has(key) || disk.texts.size < disk.room;
    if (!disk.canWrite || !fits) throw new Error('disk full');
    if (key.startsWith('root')) disk.written.push(key);
    disk.damaged.delete(key);
    if (text == null) disk.texts.delete(key);
    else disk.texts.set(key, text);
  };
  const change = async (key: string, text?: string) => {
    await delayPromise(disk.writeMs);
    put(key, text);
  };
  jest.spyOn(place, 'set').mockImplementation(change);
  jest.spyOn(place, 'remove').mockImplementation(change);
  jest.spyOn(place, 'get').mockImplementation(async (key) => {
    await delayPromise(disk.readMs);
    if (!disk.canRead || disk.damaged.has(key)) throw new Error('locked');
    return disk.texts.get(key) ?? null;
  });
  if ('setAll' in place)
    jest.spyOn(place as Storage, 'setAll').mockImplementation(async (texts) => {
      await delayPromise(disk.writeMs);
      for (const [key, text] of texts) put(key, text);
    });
  if ('getAll' in place)
    jest.spyOn(place as Storage, 'getAll').mockImplementation(async (prefix) => {
      await delayPromise(disk.readMs);
      if (!disk.canRead) throw new Error('locked');
      return new Map([...disk.texts].filter(([key]) => key.startsWith(prefix)));
    });
  return disk;
}

let disk: ReturnType<typeof takeOver>;
let safe: ReturnType<typeof takeOver>;
const stops: (() => void)[] = [];
const pass = (ms = 50) => jest.advanceTimersByTimeAsync(ms);
const stopAll = async () => {
  for (const stop of stops.splice(0)) stop();
  await pass(120_000);
};

beforeEach(() => {
  jest.useFakeTimers();
  [disk, safe] = [takeOver(storage), takeOver(secureStore)];
});
afterEach(stopAll);

const record = () => JSON.parse(disk.texts.get('root') ?? 'null');
const seed = (saved: unknown) => disk.texts.set('root', JSON.stringify(saved));

describe('the app', () => {
  async function start() {
    const store = createStore();
    stops.push(store.restoreAndKeepSaving().stop);
    await pass();
    return store;
  }
  type App = Awaited<ReturnType<typeof start>>;

  const tile = (id: string) => ({ id, index: 3, name: id });
  const tiles = (app: App) => getFavorites(app.getState()).map(({ id }) => id);
  const reports = () => jest.mocked(logError).mock.calls.map(([error]) => error.message);
  const withOldTile = {
    app: { permissionModalShowed: true, useNativeLanguage: false, language: 'fr' },
    locations: { savedLocations: { old: tile('old') } },
  };

  test('has after a restart what the traveller chose; flags and searches are never written', async () => {
    const first = await start();
    expect(first.getState().app.language).toBeNull();
    first.dispatch(setCurrentLanguage('fr'));
    first.dispatch(toggleTutorialStatus('touchtable', true));
    first.dispatch(deleteFavourites({ id: 'HOME', index: 1 }));
    await pass();

    disk.written.length = 0;
    first.dispatch(setAppState('background'));
    first.dispatch(setNetworkState({ isConnected: false, isInternetReachable: false, type: 'none' }));
    first.dispatch(setRoutePlannerLimit('a', 'b'));
    const second = await start();
    expect(disk.written).toEqual([]);
    expect(second.getState()).toMatchObject({
      app: { language: 'fr', useNativeLanguage: false, networkState: null },
      tutorial: { data: { touchtable: { isSeen: true } } },
      routeplanner: { limit: null },
    });
    expect(tiles(second)).toEqual(['WORK']);
  });

  test.each([
    ['the storage fails', () => Object.assign(disk, { canRead: false })],
    ['the storage is slow', () => Object.assign(disk, { readMs: 30_000 })],
  ])('loses neither the saved tile nor a new one while %s', async (_, spoil) => {
    seed(withOldTile);
    const spoiled = spoil();
    const app = await start();
    app.dispatch(setFavoriteLocation(tile('new')));
    app.dispatch(setRoutePlannerLimit('a', 'b'));
    await pass(20_000);
    expect(record()).toEqual(withOldTile);
    expect(app.getState().app.isRestored).toBe(false);

    Object.assign(spoiled, { canRead: true, readMs: 1 });
    await pass(30_000);
    expect(tiles(app)).toEqual(['new', 'old']);
    expect(app.getState()).toMatchObject({
      app: withOldTile.app,
      routeplanner: { limit: { departure: 'a' } },
    });
    expect(tiles(await start())).toEqual(['new', 'old']);
  });

  test('does not bring back what the traveller has taken back before a late restore', async () => {
    seed({ profile: { isOptInPromo: true }, locations: { savedLocations: { old: tile('old') } } });
    disk.canRead = false;
    const app = await start();
    for (const isOptInPromo of [true, false]) app.dispatch(toggleUserPromoPermission({ isOptInPromo }));
    disk.canRead = true;
    await pass(1000);
    expect(record().profile.isOptInPromo).toBe(false);
    expect(tiles(app)).toEqual(['old']);
  });

  test('pays for a bad slice, field or entry with that alone, and reports it', async () => {
    seed({
      app: { language: 'tlh', permissionModalShowed: true },
      tutorial: null,
      locations: {
        savedLocations: { old: tile('old'), none: null, odd: { ...tile('odd'), location: { name: {} } } },
        recentUsedLocations: 7,
      },
    });
    const app = await start();
    expect(tiles(app)).toEqual(['old']);
    expect(app.getState()).toMatchObject({
      app: { language: 'en', permissionModalShowed: true },
      tutorial: { data: { touchtable: { isSeen: false } } },
    });
    expect(reports().sort()).toEqual(
      ['app.language', 'locations.recentUsedLocations', 'locations.savedLocations', 'tutorial'].map(
        (name) => `The saved state: root.${name} is damaged`,
      ),
    );
  });

  test.each(['{"app":', '"text"', '[1]'])('counts a record of %s as none, and saves anew', async (text) => {
    disk.texts.set('root', text);
    (await start()).dispatch(setFavoriteLocation(tile('new')));
    expect(tiles(await start())).toEqual(['HOME', 'WORK', 'new']);
    expect(reports()).toEqual(['The saved state: root is damaged']);
  });

  test('leaves alone what a newer app has added, and never writes over a newer version', async () => {
    seed({ version: 1, app: { mood: 'calm' }, stations: { favourites: ['a'] } });
    const app = await start();
    app.dispatch(setCurrentLanguage('de'));
    await pass();
    expect(record()).toMatchObject({
      app: { mood: 'calm', language: 'de' },
      stations: { favourites: ['a'] },
    });

    await stopAll();
    seed({ ...withOldTile, version: 2 });
    const older = await start();
    older.dispatch(setFavoriteLocation(tile('new')));
    await pass();
    expect(tiles(older)).toEqual(['old', 'new']);
    expect(record()).toEqual({ ...withOldTile, version: 2 });
  });

  test('writes a change at once, and what changes during that write in one more', async () => {
    const app = await start();
    Object.assign(disk, { writeMs: 100, written: [] });
    for (const id of ['a', 'b', 'c']) {
      app.dispatch(setFavoriteLocation(tile(id)));
      await pass(10);
    }
    await pass(180);
    expect(Object.keys(record().locations.savedLocations)).toEqual(['HOME', 'WORK', 'a', 'b', 'c']);
    expect(disk.written).toEqual(['root', 'root']);
  });

  test('reports a failing write once, and tries until it works', async () => {
    const app = await start();
    disk.canWrite = false;
    app.dispatch(setCurrentLanguage('de'));
    await pass(60_000);
    expect(reports()).toEqual(['The saved state: disk full']);
    disk.canWrite = true;
    await pass(30_000);
    expect(record().app.language).toBe('de');
  });

  test.each([
    ['is saved', {}, 0],
    ['is being saved', { writeMs: 30 }, 0],
    ['could not be saved', { canWrite: false }, 1],
  ])('left while a change %s, takes the record for what is unsaved alone', async (_, trouble, times) => {
    const listening = jest.spyOn(appState, 'onChange');
    const app = await start();
    Object.assign(disk, trouble);
    app.dispatch(setCurrentLanguage('de'));
    await pass(20);
    const taking = jest.spyOn(storage, 'exclusively').mockClear();
    listening.mock.calls[0]?.[0]('background');
    await pass(50);
    expect(taking).toHaveBeenCalledTimes(times);
  });

  test.each([
    ['works', {}, [true, 'de']],
    ['fails', { canWrite: false }, [false, null]],
    ['hangs', { writeMs: 60_000 }, [false, null]],
  ])('answers a worker that waits for a write that %s', async (_, trouble, expected) => {
    const app = await start();
    Object.assign(disk, trouble);
    app.dispatch(setCurrentLanguage('de'));
    let answer: unknown;
    app.startLateWorkers(function* () {
      answer = [yield* saveNow(), record().app.language];
    });
    await pass(5000);
    expect(answer).toEqual(expected);
  });

  test('reports a storage that keeps it waiting', async () => {
    disk.readMs = 40_000;
    await start();
    await pass(30_000);
    expect(reports()).toEqual(['The saved state: the storage does not answer']);
  });

  test('does not tell a worker that the state is safe where it ends with the page', async () => {
    const isLasting = jest.spyOn(storage, 'isLasting').mockResolvedValue(false);
    let answer: unknown;
    (await start()).startLateWorkers(function* () {
      answer = yield* saveNow();
    });
    await pass();
    isLasting.mockRestore();
    expect(answer).toBe(false);
  });

  test('in two tabs keeps the fields and entries that each changes in the same moment', async () => {
    const [one, other] = [await start(), await start()];
    one.dispatch(setCurrentLanguage('en'));
    one.dispatch(setFavoriteLocation(tile('a')));
    one.dispatch(deleteFavourites({ id: 'HOME', index: 1 }));
    other.dispatch(toggleUserPromoPermission({ isOptInPromo: true }));
    other.dispatch(setFavoriteLocation(tile('b')));
    await pass();

    for (const app of [other, await start()]) {
      expect(tiles(app).sort()).toEqual(['WORK', 'a', 'b']);
      expect(app.getState()).toMatchObject({
        app: { useNativeLanguage: false },
        profile: { isOptInPromo: true },
      });
    }
  });
});

describe('a slice with an account', () => {
  type Ticket = { id: string; rides?: number };
  type Account = {
    user: string | null;
    token: string | null;
    tickets: Ticket[];
    pictures: Record<string, string>;
    isLoading: boolean;
  };
  const signedOut: Account = { user: null, token: null, tickets: [], pictures: {}, isLoading: false };
  const ada = { user: 'ada', token: 'first', tickets: [{ id: 'a' }], pictures: { a: 'QR' } };
  const account: Kept<Account> = {
    user: namingTraveller(whole(orNull(isText)), (user) => user ?? undefined),
    token: personal(apartIn(secureStore, whole(orNull(isText)))),
    tickets: personal(listOf(hasMembers<Ticket>({ id: isText }), ({ id }) => id)),
    pictures: personal(apartIn(storage, recordOf(isText))),
  };
  const report = jest.fn();

  async function start(neighbour = (state = {}, _: UnknownAction) => state) {
    const reducer = (state = signedOut, { type, change }: UnknownAction): Account =>
      type === 'change' ? { ...state, ...Object(change) } : state;
    const store = configureStore({
      reducer: combineReducers(restoring({ neighbour, account: reducer }, { account }, report)),
    });
    const saver = createSaver(store, { account }, report);
    stops.push(saver.start().stop);
    await pass();
    return {
      state: () => store.getState().account,
      async change(change: Partial<Account>) {
        store.dispatch({ type: 'change', change });
        const isSaved = saver.save();
        await pass();
        return isSaved;
      },
    };
  }

  async function signedIn() {
    const tab = await start();
    await tab.change(ada);
    return tab;
  }

  test('has its secret and its pictures outside the record, and writes only what changed', async () => {
    const tab = await signedIn();
    expect(record()).toEqual({ version: 1, account: { user: 'ada', tickets: ada.tickets } });
    expect((await start()).state()).toMatchObject(ada);

    disk.written.length = safe.written.length = 0;
    await tab.change({ token: 'second' });
    await tab.change({ tickets: [] });
    expect([disk.written, safe.written]).toEqual([['root'], ['root.account.token']]);

    await tab.change(signedOut);
    expect([...disk.texts.keys(), ...safe.texts.keys()]).toEqual(['root']);
  });

  describe('with many pictures', () => {
    const list = 'root.account.pictures';
    const pieces = () => [...disk.texts.keys()].filter((key) => key.startsWith(`${list}/`));

    test('writes the one that changed, which another tab gets', async () => {
      const tab = await signedIn();
      await tab.change({ pictures: { a: 'QR', b: 'old', c: 'QR' } });
      const [other, before] = [await start(), pieces()];
      disk.written.length = 0;
      await tab.change({ pictures: { a: 'QR', b: 'new', c: 'QR' } });

      const [added] = pieces().filter((key) => !before.includes(key));
      const [removed] = before.filter((key) => !disk.texts.has(key));
      expect(disk.written).toEqual([added, list, removed]);
      await other.change({ pictures: { ...other.state().pictures, d: 'QR' } });
      for (const each of [other, await start()])
        expect(each.state().pictures).toEqual({ a: 'QR', b: 'new', c: 'QR', d: 'QR' });
    });

    test('writes hundreds in the time of a few, and removes them so', async () => {
      const tab = await signedIn();
      const pictures = Object.fromEntries(Array.from({ length: 300 }, (_, nth) => [nth, 'QR']));
      for (const change of [{ pictures }, signedOut]) expect(await tab.change(change)).toBe(true);
      expect(pieces()).toEqual([]);
    });

    test('more than the disk can take, leaves room for fewer', async () => {
      const tab = await signedIn();
      disk.room = disk.texts.size + 2;
      expect(await tab.change({ pictures: { a: 'QR', b: 'QR', c: 'QR', d: 'QR' } })).toBe(false);
      expect(await tab.change({ pictures: { a: 'QR', b: 'QR' } })).toBe(true);
    });

    test('pays for a damaged one with that alone', async () => {
      const tab = await signedIn();
      await tab.change({ pictures: { a: 'QR', b: 'QR of b' } });
      disk.texts.set(pieces()[0] ?? '', 'not what was written');
      expect((await start()).state().pictures).toEqual({ b: 'QR of b' });
      expect(report).toHaveBeenCalledWith('root.account.pictures is damaged');
    });

    test.each([
      ['a new one', ada],
      ['a logout', signedOut],
    ])('killed after half of %s, leaves none behind for the next traveller', async (_, lastSaved) => {
      const tab = await signedIn();
      await tab.change(lastSaved);
      disk.texts.set(`${list}/left`, JSON.stringify({ entry: 'QR' }));
      const next = await start();
      expect(next.state()).toEqual(lastSaved === ada ? { ...signedOut, ...ada } : signedOut);
      await next.change(signedOut);
      expect(pieces()).toEqual([]);
    });
  });

  test('drops the secrets of a former installation, and nothing else', async () => {
    await signedIn();
    disk.texts.clear();
    safe.texts.set('deviceId', 'ID');
    expect((await start()).state()).toEqual(signedOut);
    expect([...safe.texts.keys()]).toEqual(['deviceId']);
  });

  describe('with a secret that the phone refuses', () => {
    const name = 'root.account.token';
    const refused = async () => {
      await signedIn();
      safe.damaged.add(name);
      safe.written.length = 0;
      return start();
    };

    test('has and saves all else, and touches no secret', async () => {
      const tab = await refused();
      expect(tab.state()).toMatchObject({ ...ada, token: null });
      expect(await tab.change({ tickets: [{ id: 'b' }] })).toBe(true);
      await pass(600_000);
      expect((await start()).state()).toMatchObject({ user: 'ada', tickets: [{ id: 'b' }], token: null });
      expect([safe.written, safe.texts.size]).toEqual([[], 1]);
    });

    test('gets it as soon as the phone gives it', async () => {
      const tab = await refused();
      safe.damaged.clear();
      await pass(1000);
      expect(tab.state()).toMatchObject(ada);
    });

    test.each<[string, Partial<Account>]>([
      ['a new login', { token: 'second' }],
      ['the login of somebody else', { ...signedOut, user: 'bo', token: 'his' }],
      ['a logout', signedOut],
    ])('takes %s for the newer word', async (_, change) => {
      const tab = await refused();
      expect(await tab.change(change)).toBe(true);
      expect(safe.written).toEqual([name]);
      expect([tab.state(), (await start()).state()]).toMatchObject([change, change]);
    });

    test('killed before the record of a new login, keeps what there was', async () => {
      const tab = await refused();
      disk.canWrite = false;
      await tab.change({ token: 'second', tickets: [{ id: 'b' }] });
      await stopAll();
      disk.canWrite = true;
      expect((await start()).state()).toMatchObject({ ...ada, token: 'second' });
    });

    test('does not go on without one that it has had', async () => {
      const tab = await signedIn();
      safe.damaged.add(name);
      expect(await tab.change({ tickets: [] })).toBe(false);
      safe.damaged.clear();
      await pass(3000);
      expect(record().account.tickets).toEqual([]);
    });
  });

  test('keeps the newer token when the restore is late, and gets its tickets', async () => {
    await signedIn();
    disk.canRead = false;
    const late = await start();
    expect(await late.change({ user: 'ada', token: 'second' })).toBe(false);
    disk.canRead = true;
    await pass(1000);
    for (const tab of [late, await start()]) expect(tab.state()).toMatchObject({ ...ada, token: 'second' });
  });

  test.each<[string, Partial<Account>, Partial<Account>, () => typeof disk, Partial<Account>]>([
    ['a login', {}, ada, () => disk, signedOut],
    ['a logout', ada, signedOut, () => safe, signedOut],
    ['a change of traveller', ada, { user: 'bo', token: 'his' }, () => disk, { user: 'ada', token: null }],
  ])('killed between the writes of %s, has no token of the wrong traveller', async (...row) => {
    const [, before, change, second, expected] = row;
    const tab = await start();
    await tab.change(before);
    second().canWrite = false;
    expect(await tab.change(change)).toBe(false);
    await stopAll();
    second().canWrite = true;

    expect((await start()).state()).toMatchObject(expected);
    expect(safe.texts.size).toBe(0);
  });

  test('in a stale tab erases no ticket, and learns the new token before it uses its own', async () => {
    const [one, stale] = [await signedIn(), await start()];
    await one.change({ token: 'second', tickets: [{ id: 'b' }] });
    expect(await stale.change({ isLoading: true, tickets: [{ id: 'a' }, { id: 'c' }] })).toBe(true);
    for (const tab of [stale, await start()])
      expect(tab.state()).toMatchObject({ token: 'second', tickets: [{ id: 'c' }, { id: 'b' }] });
  });

  test('in a stale tab removes no pass on which another has a new ride', async () => {
    const [one, stale] = [await signedIn(), await start()];
    const used = { tickets: [{ id: 'a', rides: 1 }] };
    await one.change(used);
    await stale.change({ tickets: [] });
    for (const tab of [stale, await start()]) expect(tab.state()).toMatchObject(used);
  });

  test.each([
    ['a logout', signedOut],
    ['the login of somebody else', { ...signedOut, user: 'bo', token: 'his' }],
  ])('in a stale tab does not undo %s', async (_, change) => {
    const [one, stale] = [await signedIn(), await start()];
    await one.change(change);
    expect(await stale.change({ token: 'second', tickets: [{ id: 'a' }, { id: 'b' }] })).toBe(false);
    for (const tab of [stale, await start()]) expect(tab.state()).toEqual(change);
  });

  test('signs out in a stale tab, whatever the other has saved for that traveller', async () => {
    const [one, stale] = [await signedIn(), await start()];
    await one.change({ token: 'second', tickets: [{ id: 'b' }] });
    await stale.change(signedOut);
    expect((await start()).state()).toEqual(signedOut);
  });

  test('does not sign out somebody else, who has signed in since in another tab', async () => {
    const [one, stale] = [await signedIn(), await start()];
    const bo = { user: 'bo', token: 'his', tickets: [{ id: 'b' }], pictures: { b: 'QR' } };
    await one.change(bo);
    await stale.change(signedOut);
    expect((await start()).state()).toMatchObject(bo);
  });

  test('stays signed out after a login and a logout before a late restore', async () => {
    await signedIn();
    disk.canRead = false;
    const late = await start();
    await late.change({ user: 'ada', token: 'second' });
    await late.change(signedOut);
    disk.canRead = true;
    await pass(3000);
    for (const tab of [late, await start()]) expect(tab.state()).toEqual(signedOut);
    expect(safe.texts.size).toBe(0);
  });

  test('does not get back a removed entry from a write that worked by half', async () => {
    const tab = await signedIn();
    safe.canWrite = false;
    const withB = { token: null, tickets: [{ id: 'a' }, { id: 'b' }] };
    expect(await tab.change(withB)).toBe(false);
    await tab.change({ tickets: [{ id: 'a' }] });
    expect([tab.state().tickets, record().account.tickets]).toEqual([ada.tickets, ada.tickets]);
  });

  test('comes back beside a reducer that fails at the restore', async () => {
    await signedIn();
    const tab = await start((state = {}, action) => {
      if (restore.match(action)) throw new Error('unknown form');
      return state;
    });
    expect(tab.state()).toMatchObject(ada);
    expect(report.mock.calls).toEqual([[expect.any(Error), expect.stringContaining('neighbour')]]);
  });
});
