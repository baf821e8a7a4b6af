import { toggleUserPromoPermissionSuccess } from '@/features/MyOrvel/state/profile/actions';
import { storage } from '@/platform/storage';
import { setCurrentLanguage, toggleLocationPermission } from '@/store/app/actions';
import { getCurrentLanguage } from '@/store/app/selectors';
import { restoreAndKeepSaving } from './savedState';
import { createStore } from './store';

const saved = new Map<string, string>();
beforeEach(() => {
  saved.clear();
  jest.spyOn(storage, 'get').mockImplementation(async (key) => saved.get(key) ?? null);
  jest.spyOn(storage, 'remove').mockImplementation(async (key) => void saved.delete(key));
  jest.spyOn(storage, 'set').mockImplementation(async (key, text) => void saved.set(key, text));
  jest.useFakeTimers();
});
afterEach(() => jest.useRealTimers());

const start = async () => {
  const store = createStore();
  await restoreAndKeepSaving(store);
  return store;
};

test('what a traveller chose is there after a restart; what was under way is not', async () => {
  const first = await start();
  first.dispatch(setCurrentLanguage('fr'));
  first.dispatch(toggleLocationPermission());
  expect(saved.size).toBe(0);
  await jest.advanceTimersByTimeAsync(1000);

  const record = JSON.parse(saved.get('root') ?? '');
  expect(Object.keys(record)).toHaveLength(14);
  expect(record).not.toHaveProperty('nav');
  const seenTutorial = { data: { touchtable: { isSeen: true } } };
  saved.set('root', JSON.stringify({ ...record, tutorial: seenTutorial, communication: {} }));

  const { app, nav, tutorial, communication } = (await start()).getState();
  expect(app).toMatchObject({
    language: 'fr',
    useNativeLanguage: false,
    isUpdatingLocationPermission: false,
  });
  expect(nav.routes).toHaveLength(1);
  expect(tutorial).toEqual(seenTutorial);
  expect(communication).toEqual({ messages: [] });
});

test('two tabs of a browser keep what each of them changed', async () => {
  const [one, other] = [await start(), await start()];
  one.dispatch(setCurrentLanguage('fr'));
  await jest.advanceTimersByTimeAsync(1000);
  other.dispatch(toggleUserPromoPermissionSuccess({ isOptInPromo: true }));
  await jest.advanceTimersByTimeAsync(1000);

  const { app, profile } = (await start()).getState();
  expect([app.language, profile.isOptInPromo]).toEqual(['fr', true]);
});

test('a saved state that the store cannot use counts as none, and the next one is kept', async () => {
  saved.set('root', '{"app":{"useNativeLanguage":false,"language":"de"}}');
  const store = createStore();
  const dispatch: typeof store.dispatch = (action) => {
    if ('payload' in action && action.payload) throw new Error('unknown form');
    return store.dispatch(action);
  };
  await restoreAndKeepSaving({ ...store, dispatch });
  expect(store.getState().app.useNativeLanguage).toBe(true);

  store.dispatch(toggleUserPromoPermissionSuccess({ isOptInPromo: true }));
  await jest.advanceTimersByTimeAsync(1000);
  const { app, profile } = (await start()).getState();
  expect([app.language, profile.isOptInPromo]).toEqual(['en', true]);
});

test.each(['{"app":', '"text"', '[1]', 'null'])('a saved state of %s counts as none', async (text) => {
  saved.set('root', text);
  const state = (await start()).getState();
  expect(state.app.useNativeLanguage).toBe(true);
  expect(getCurrentLanguage(state)).toBe('en');
});
