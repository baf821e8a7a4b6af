import { type RefObject, useEffect, useEffectEvent } from 'react';
import type { HostInstance } from 'react-native';
import { fontScale } from '@/platform/device';
import { screenReader } from '@/platform/screenReader';
import { debugLog } from '@/utils/debugLog';
import { delayPromise } from '@/utils/delay';

/** Whether the traveller's texts are still small enough for a layout; with larger ones screens take a roomier one. */
export const fontMultiplierIsBelowThreshold = (threshold: number): boolean => fontScale() < threshold;

export const fontMultiplierComponentSwap = <Value>(threshold: number, below: Value, above: Value): Value =>
  fontMultiplierIsBelowThreshold(threshold) ? below : above;

type ElementReference = RefObject<HostInstance | null>;

/** Lets a running screen reader go on from an element, once that has had the time to appear. */
export async function focusElement(reference: ElementReference, delay = 100): Promise<void> {
  try {
    if (!(await screenReader.isRunning())) return;
    await delayPromise(delay);
    screenReader.focus(reference);
  } catch (failure) {
    debugLog.warn('The screen reader could not be moved', failure);
  }
}

export function useFocusOnMount(reference: ElementReference | null | undefined, delay = 100): void {
  useEffect(() => {
    if (reference) focusElement(reference, delay);
  }, [reference, delay]);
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
    else if (reference) focusElement(reference, timeout);
  });
  useEffect(() => onFocusChange(isFocused), [isFocused]);
}
