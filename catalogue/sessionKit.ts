import type { Action } from '@reduxjs/toolkit';
import { call, race, take } from 'typed-redux-saga';
import { login } from '@/features/MyOrvel/state/profile/actions';
import { profileSaga } from '@/features/MyOrvel/workers';
import { openId } from '@/platform/openId';
import type { TokenResponse } from '@/platform/openId/types';
import { secureStore } from '@/platform/secureStore';
import { storage } from '@/platform/storage';
import { createStore } from '@/store/root/store';
import { takeEvery } from '@/store/watch';
import { idTokenWith } from './examples/idTokens';

/* For tests of what happens around a signed-in traveller: real stores that save, on a clock of our own. */

export const pass = (ms = 0) => jest.advanceTimersByTimeAsync(ms);

export const hourMs = 3_600_000;

/** What the provider gives as its nth tokens. */
export const tokens = (nth: number, lifeMs = hourMs): TokenResponse => ({
  idToken: idTokenWith({ nth }),
  accessTokenExpirationDate: new Date(Date.now() + lifeMs).toISOString(),
  refreshToken: `refresh-${nth}`,
});

const secrets = new Map<string, string>();
const stops: (() => void)[] = [];

export const readSecrets = () => [...secrets.values()].join();

beforeEach(async () => {
  jest.useFakeTimers();
  secrets.clear();
  jest.spyOn(secureStore, 'get').mockImplementation(async (key) => secrets.get(key) ?? null);
  jest.spyOn(secureStore, 'set').mockImplementation(async (key, text) => void secrets.set(key, text));
  jest.spyOn(secureStore, 'remove').mockImplementation(async (key) => void secrets.delete(key));
  await storage.clear();
});

afterEach(async () => {
  for (const stop of stops.splice(0)) stop();
  // Whatever still holds a lock gives it up.
  await pass(hourMs);
  jest.restoreAllMocks();
});

/** A start of the app, or one more tab: all share what is saved. */
export async function openTab(workers: () => Generator = profileSaga) {
  const store = createStore();
  const heard: Action[] = [];
  type Errand = Action & { work?: () => Generator };
  store.startLateWorkers(function* () {
    yield* takeEvery(
      (_): _ is Errand => true,
      function* (action) {
        heard.push(action);
        if (action.work) yield* call(action.work);
      },
    );
    yield* call(workers);
  });
  stops.push(store.restoreAndKeepSaving().stop);
  await pass();

  /** Runs a step as some feature's worker would. */
  function run(step: () => Generator) {
    const errand: { answer?: unknown; failure?: unknown; cancel(): void } = {
      cancel: () => store.dispatch({ type: 'cancel' }),
    };
    function* work() {
      try {
        errand.answer = (yield* race({ answer: call(step), cancel: take('cancel') })).answer;
      } catch (failure) {
        errand.failure = failure;
      }
    }
    store.dispatch({ type: 'errand', work });
    return errand;
  }

  return { ...store, heard, run, profile: () => store.getState().profile };
}

export type Tab = Awaited<ReturnType<typeof openTab>>;

export async function logIn(tab: Tab, answer = tokens(0)) {
  jest.spyOn(openId, 'authorize').mockResolvedValue(answer);
  tab.dispatch(login());
  await pass();
  return tab;
}
