import { format } from 'node:util';
import { act, cleanupAsync, configure, render, screen, waitFor } from '@testing-library/react-native';
import * as React from 'react';
import './standIns';
import { acceptImpossibleTimes } from './engine';
import { fetchFromSandbox, sandbox } from './sandbox';
import { type Answer, newPhone, newRun, type Question, setAppState, system } from './system';

export type Found = ReturnType<typeof screen.getByText>;

/** A Wednesday morning; every weekday has the same trains. */
const morning = new Date(2031, 3, 9, 7, 55);

// Each start loads the app's modules anew, but the testing library must know the React that draws.
const react = jest.requireActual<typeof React>('react');
jest.doMock('react', () => react);
// The first start compiles the whole app when Jest has kept nothing from an earlier run.
jest.setTimeout(300_000);
// By the journey's clock, so it costs no time.
configure({ asyncUtilTimeout: 10_000 });

/** Lets time pass. In steps, since the sandbox answers between them. */
async function wait(ms: number): Promise<void> {
  const stepMs = Math.max(50, ms / 100);
  for (let left = ms; left > 0; left -= stepMs) {
    await act(() => jest.advanceTimersByTimeAsync(Math.min(stepMs, left)));
  }
}

/** Does something to the app, and gives it a moment to answer. */
export async function happen(event: () => unknown): Promise<void> {
  await act(async () => void event());
  await wait(300);
}

const textOf = (part: Found | string): string =>
  typeof part === 'string' ? part : part.children.map(textOf).join('');

async function drawApp(link: string | undefined): Promise<void> {
  Object.assign(system, { launchingLink: link ?? null, appState: 'active' });
  require('expo');
  // Only now, since Expo brings a fetch of its own.
  globalThis.fetch = fetchFromSandbox;
  const drawn = render(React.createElement(require('@/app/AppRoot').AppRoot));
  // What a search that finds nothing prints: the texts in sight say more than a thousand nested views.
  Object.assign(drawn, { toJSON: () => drawn.queryAllByText(/\S/).map(textOf).join(' | ') });
  // Until the start screen has gone.
  await wait(1000);
}

async function kill(): Promise<void> {
  await cleanupAsync();
  // Clearing the timers would also turn the clock back to the morning.
  const now = Date.now();
  jest.clearAllTimers();
  jest.setSystemTime(now);
  jest.resetModules();
  Object.assign(system, newRun());
}

/** What a traveller does with the phone around the app. `system` tells what the app has done with it. */
export const phone = {
  wait,

  /** Starts the app from its icon, or by a link. One that runs is killed first: only what it stored is left. */
  start: async (link?: string) => {
    await kill();
    await drawApp(link);
  },

  /**
   * Android makes the app's window anew, while the script lives on. It is told of a new link before that, and the old
   * window ends only after the new one has begun.
   */
  remakeActivity: async (link?: string, endsAfterMs = 100) => {
    await phone.leaveApp();
    if (link) await happen(() => system.events.emit('link', { url: link }));
    await happen(() => setAppState('active'));
    if (endsAfterMs < Infinity) setTimeout(screen.unmount, endsAfterMs);
    await drawApp(link);
  },

  /** With the app closed, a byte of its storage goes wrong behind these words. */
  damageStorage: (words: string) => jest.requireMock('react-native-mmkv').damage('encrypted', words),

  leaveApp: () => happen(() => setAppState('background')),
  returnToApp: () => happen(() => setAppState('active')),

  /** A link that reaches the running app. */
  openLink: (url: string) =>
    happen(() => {
      system.events.emit('link', { url });
      setAppState('active');
    }),

  /** Android's button. The latest listener is asked first, and the app is left if none takes the press. */
  pressBack: () =>
    happen(() => {
      const listeners = system.events.listeners('back').toReversed();
      if (!listeners.some((takesPress) => takesPress())) setAppState('background');
    }),

  setOnline: (isOnline: boolean) =>
    happen(() => {
      system.isOnline = isOnline;
      system.events.emit('network');
    }),

  /** Only an app that watches the position hears of it. */
  moveTo: (position: typeof system.position) =>
    happen(() => {
      system.position = position;
      system.events.emit('position');
    }),

  isPositionWatched: () => system.events.listenerCount('position') > 0,

  /** Waits for the system's question, and answers it. */
  answerQuestion: async (about: Question, answer: Answer) => {
    await waitFor(() => expect(system.question?.about).toBe(about));
    await happen(() => system.question?.answer(answer));
  },

  /** Waits for an alert with this title, and presses one of its buttons. */
  answerAlert: async (title: string, text: string) => {
    await waitFor(() => expect(system.alerts.at(-1)?.title).toBe(title));
    const buttons = system.alerts.pop()?.buttons ?? [];
    expect(buttons.map((button) => button.text)).toContain(text);
    await happen(() => buttons.find((button) => button.text === text)?.onPress?.());
  },
};

/** What React, a package or the app itself has warned of. A journey that expects a warning takes it out. */
export const warnings: string[] = [];

/** The navigation library's own affairs. Equal names would confuse its moves, but our router makes them all. */
const notOurs = [
  /^Found screens with the same name nested inside one another\. Check:\n\n[^\n]* Stations > Stations\n\n/,
];

beforeEach(async () => {
  jest.useFakeTimers({ now: morning, doNotFake: ['nextTick', 'queueMicrotask'] });
  acceptImpossibleTimes();
  Object.assign(system, newPhone());
  warnings.length = 0;
  jest.spyOn(console, 'log').mockImplementation(() => {});
  for (const level of ['warn', 'error'] as const) {
    jest.spyOn(console, level).mockImplementation((...message) => void warnings.push(format(...message)));
  }
  await sandbox.reset();
  await sandbox.setSituations({ traffic: 'onTime' });
});

afterEach(async () => {
  await kill();
  expect(warnings.filter((warning) => !notOurs.some((known) => known.test(warning)))).toEqual([]);
});
