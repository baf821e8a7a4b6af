import { EventEmitter } from 'node:events';
import { type AlertButton, type AppStateStatus, Platform } from 'react-native';

export const isAndroid = Platform.OS === 'android';

export type Permission = 'location' | 'notifications';

/** Android also offers to switch its "Location Accuracy" on. */
export type Question = Permission | 'accuracy';

/** Android's questions can also be closed. */
export type Answer = 'allow' | 'refuse' | 'close';

/** What the traveller has said so far. Android asks once more after a refusal, an iPhone does not. */
export type Consent = 'notAsked' | 'allowed' | 'refusedOnce' | 'refused';

type Alert = { title: string; message?: string; buttons: AlertButton[] };

/** What ends with the app's process. */
export const newRun = () => ({
  events: new EventEmitter().setMaxListeners(0),
  appState: 'active' as AppStateStatus,
  launchingLink: null as string | null,
  /** The one on top comes last. */
  alerts: [] as Alert[],
  question: undefined as { about: Question; answer: (answer: Answer) => void } | undefined,
  /** It ends at the address to which the provider sends it back, or is closed without one. */
  loginPage: undefined as { address: string; end: (url?: string) => void } | undefined,
});

/** A phone on which the app has just been installed. */
export const newPhone = () => ({
  ...newRun(),
  consent: { location: 'notAsked', notifications: 'notAsked' } as Record<Permission, Consent>,
  /** On Android the traveller may allow an approximate position alone. */
  sharesExactPosition: true,
  /** Near the station Oskavell-Centraal. */
  position: { latitude: 45.001, longitude: -33.2 },
  /** How long the phone takes to find that, in milliseconds, and how many metres it may be off. */
  positionTakes: 0,
  accuracy: 20,
  /** What it has found before, when, and how many metres that may be off. */
  lastPosition: undefined as
    | { latitude: number; longitude: number; foundAt: number; accuracy: number }
    | undefined,
  /** Of Android: without it, only who asks for a high accuracy is told a position. */
  hasLocationAccuracy: true,
  isOnline: true,
  /** Of the screen, from 0 to 1. */
  brightness: 0.3,
  keychain: new Map<string, string>(),
  /** Entries of the keychain that Android can't decipher until they are written anew. */
  damagedKeys: new Set<string>(),
  /** Each question that the app has asked for, also where the system showed none. */
  asked: [] as Question[],
  /** The schemes of apps that are not installed, as "bank". All others are. */
  missingApps: new Set<string>(),
  /** Links handed to other apps; the app's page in the settings is "app-settings:". */
  opened: [] as string[],
  /** Whether a web page inside the app was allowed to go on, each time it asked. */
  webPageLoads: [] as boolean[],
  /** Every address that was fetched. */
  requests: [] as string[],
});

/** The phone's side of things. It outlives the app's modules: the stand-ins and the journeys both look here. */
export const system = newPhone();

export function setAppState(appState: AppStateStatus): void {
  if (appState === system.appState) return;
  system.appState = appState;
  system.events.emit('appState', appState);
}

/** The system's answers take a moment, in which the app draws. */
export const aMoment = () => new Promise((resolve) => setTimeout(resolve, 50));

export function handOver(link: string): void {
  system.opened.push(link);
  setAppState('background');
}

/**
 * An iPhone lays the page over the app. On Android it is another app's, and its answer comes as a link. One that is still
 * open beside the app comes to the front as it was left, whatever address is asked for.
 */
export async function showLoginPage(address: string): Promise<string | undefined> {
  if (isAndroid) setAppState('background');
  const url = await new Promise<string | undefined>((end) => {
    system.loginPage = { address: system.loginPage?.address ?? address, end };
  });
  system.loginPage = undefined;
  if (isAndroid && url) system.events.emit('link', { url });
  setAppState('active');
  return url;
}

async function showQuestion(about: Question): Promise<Answer> {
  const said = await new Promise<Answer>((answer) => {
    system.question = { about, answer };
  });
  system.question = undefined;
  return said;
}

/** The app is paused meanwhile: on Android even when the system refuses at once, without a question. */
export async function askFor(about: Permission): Promise<Consent> {
  system.asked.push(about);
  const before = system.consent[about];
  if (before === 'allowed' || (before === 'refused' && !isAndroid)) return before;

  setAppState(isAndroid ? 'background' : 'inactive');
  if (before === 'refused') await aMoment();
  else {
    const said = await showQuestion(about);
    const refusal = isAndroid && before === 'notAsked' ? 'refusedOnce' : 'refused';
    if (said !== 'close') system.consent[about] = said === 'allow' ? 'allowed' : refusal;
  }
  setAppState('active');
  return system.consent[about];
}

export async function offerLocationAccuracy(): Promise<void> {
  if (system.hasLocationAccuracy) return;
  system.asked.push('accuracy');
  setAppState('background');
  system.hasLocationAccuracy = (await showQuestion('accuracy')) === 'allow';
  setAppState('active');
  if (!system.hasLocationAccuracy)
    throw new Error('Location request failed due to unsatisfied device settings');
}

/** Finds the position, as slowly as the phone does. */
export async function findPosition(isAccuracyHigh: boolean) {
  if (system.consent.location !== 'allowed') throw new Error('Not authorized to use location services');
  const isFound = system.hasLocationAccuracy || isAccuracyHigh;
  await new Promise((resolve) => setTimeout(resolve, isFound ? system.positionTakes : 30_000));
  if (!isFound) throw new Error('Current location is unavailable');
  system.lastPosition = { ...system.position, foundAt: Date.now(), accuracy: system.accuracy };
  return { coords: system.position };
}
