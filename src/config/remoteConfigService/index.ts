import { load, save } from '@/platform/storage/keyValueStorage';
import { hasMembers, isNumber } from '@/utils/checks';
import { letGoAfter } from '@/utils/letGoAfter';
import { buildValues } from '../buildValues';
import type { RemoteConfigService } from './types';

/*
 * The development service: it reads the sandbox's flat record. A real service replaces this file.
 * As real ones do, it keeps what it fetched, so that a start without a connection has the last values.
 */
type Fetched = { at: number; values: Record<string, string> };

const storageKey = 'remoteConfig';
const longestReadMs = 3000;
let defaults: Readonly<Record<string, string>> = {};
let settings = { fetchTimeoutMs: 10_000, minimumFetchIntervalMs: 0 };
let active: Fetched | undefined;

const isFetched = hasMembers<Fetched>({ at: isNumber, values: hasMembers({}) });

let restoring: Promise<void> | undefined;

/** The start screen waits for this: a storage that does not answer is waited for once, and not for long. */
function restore(): Promise<void> {
  restoring ??= new Promise((resolve) => {
    const timer = setTimeout(resolve, longestReadMs);
    load(storageKey).then((stored) => {
      if (isFetched(stored)) active ??= stored;
      restoring = undefined;
      clearTimeout(timer);
      resolve();
    });
  });
  return restoring;
}

const fetchValues = (): Promise<Record<string, string>> =>
  letGoAfter(settings.fetchTimeoutMs, async (signal) => {
    const answer = await fetch(`${buildValues.SANDBOX_HOST}/remote-config`, { signal });
    if (!answer.ok) throw new Error(`Remote configuration answered ${answer.status}`);
    return await answer.json();
  });

export const remoteConfigService: RemoteConfigService = {
  async setDefaults(values) {
    defaults = values;
    if (!active) await restore();
  },

  async setSettings(next) {
    settings = next;
  },

  async fetchAndActivate() {
    // The storage may have been out of reach at the start.
    if (!active) await restore();
    const isFresh = active && Math.abs(Date.now() - active.at) < settings.minimumFetchIntervalMs;
    if (!buildValues.SANDBOX_HOST || isFresh) return false;
    const values = await fetchValues();
    const isNew = JSON.stringify(values) !== JSON.stringify(active?.values ?? {});
    active = { at: Date.now(), values };
    void save(storageKey, active);
    return isNew;
  },

  getText: (key) => active?.values[key] ?? defaults[key] ?? '',
};
