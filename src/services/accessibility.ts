import {
  createContext,
  type RefObject,
  useContext,
  useEffect,
  useEffectEvent,
  useRef,
  useState,
} from 'react';
import type { HostInstance, Role } from 'react-native';
import { translate } from '@/i18n/translate';
import { fontScale, isWeb } from '@/platform/device';
import { screenReader } from '@/platform/screenReader';
import { debugLog } from '@/utils/debugLog';
import { delayPromise } from '@/utils/delay';

/** Whether the traveller's texts are still small enough for a layout; with larger ones screens take a roomier one. */
export const fontMultiplierIsBelowThreshold = (threshold: number): boolean => fontScale() < threshold;

export const fontMultiplierComponentSwap = <Value>(threshold: number, below: Value, above: Value): Value =>
  fontMultiplierIsBelowThreshold(threshold) ? below : above;

/** A role that only a page needs, such as a landmark; on phones the element stays as it is. */
export const roleInBrowser = (role: Role) => (isWeb ? { role } : {});

/** For what also shows its name: a browser says it on the way in, and Android would read it as one more text. */
export const namedInBrowser = (role: Role, name: string) => (isWeb ? { role, 'aria-label': name } : {});

/** For what a label already says: browsers would read it out after the label. */
export const isSaidByLabel = { 'aria-hidden': isWeb };

/** False under another screen and on a tab beside the open one: nothing that happens there is spoken. */
export const InSight = createContext(true);

/** As long as somebody types, each letter may bring other results. */
const TYPING_PAUSE_MS = 500;

/** Speaks once what is being read out has ended, unless another text or another screen has come by then. */
function usePatientAnnouncement(text: string | undefined, answer?: unknown): void {
  const isInSight = useContext(InSight);
  const announce = useEffectEvent(() => {
    if (text && isInSight) screenReader.announce(text, { queue: true });
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new answer is told of also in the same words
  useEffect(() => {
    const timer = setTimeout(() => announce(), TYPING_PAUSE_MS);
    return () => clearTimeout(timer);
  }, [text, answer]);
}

/**
 * Says how many results have arrived: nothing else tells that they have taken the loader's place.
 * Where a change within the results is no news, `answer` tells when they are new.
 */
export function useResultsAnnouncement(
  results: readonly unknown[] | null | undefined,
  answer: unknown = results,
): void {
  const count = results?.length;
  usePatientAnnouncement(count ? translate('global.resultsFound', { count }) : undefined, answer);
}

/** Says why there are no results. A browser does so by itself: there the text is an alert. */
export function useReasonAnnouncement(text: string | undefined): void {
  usePatientAnnouncement(isWeb ? undefined : text);
}

/** What a screen says first is read with it. A later text comes without the traveller doing anything. */
export function useAnnouncementOfChange(text: string | undefined): void {
  const known = useRef(text);
  useEffect(() => {
    if (text && text !== known.current) screenReader.announce(text);
    known.current = text;
  }, [text]);
}

/**
 * For a heading that comes with its screen or after it, and then changes. A phone starts at the first one, and so reads
 * it; a browser may say nothing of that.
 */
export function useHeadingAnnouncement(text: string | undefined): void {
  const [first, setFirst] = useState(text);
  if (!first && text) setFirst(text);
  usePatientAnnouncement(isWeb || text === first ? undefined : text);
  useEffect(() => {
    if (isWeb && text) screenReader.announce(text);
  }, [text]);
}

type ElementReference = RefObject<HostInstance | null>;

/**
 * Lets a running screen reader go on from an element, once that has had the time to appear. A browser never
 * tells whether one runs, so there the focus always moves.
 */
export async function focusElement(reference: ElementReference, delay = 100): Promise<void> {
  try {
    if (!isWeb && !(await screenReader.isRunning())) return;
    await delayPromise(delay);
    screenReader.focus(reference);
  } catch (failure) {
    debugLog.warn('The screen reader could not be moved', failure);
  }
}

/** In the browser the frame starts every screen at its heading (useScreenFocus), whatever the screen would choose. */
function startScreenAt(reference: ElementReference | null | undefined, delay: number): void {
  if (reference && !isWeb) focusElement(reference, delay);
}

export function useFocusOnMount(reference: ElementReference | null | undefined, delay = 100): void {
  useEffect(() => startScreenAt(reference, delay), [reference, delay]);
}

type ScreenFocusOptions = {
  onFocusOut?: () => void;
  timeout?: number;
  /** Written to the debug log at each drawing. */
  debugKey?: string;
};

/** Starts the screen reader on an element whenever its screen comes into view. */
export function useFocusOnScreenFocus(
  isFocused: boolean,
  reference: ElementReference | null | undefined,
  { onFocusOut, timeout = 50, debugKey }: ScreenFocusOptions = {},
): void {
  if (debugKey) debugLog.log(debugKey);

  const onFocusChange = useEffectEvent((isNowFocused: boolean) => {
    if (!isNowFocused) onFocusOut?.();
    else startScreenAt(reference, timeout);
  });
  useEffect(() => onFocusChange(isFocused), [isFocused]);
}
