import { type RefObject, useEffect, useLayoutEffect, useRef } from 'react';
import type { ViewInstance } from 'react-native';
import { useWindowSize } from '@/platform/device';
import { showOnPage } from '@/platform/device/showOnPage';
import { moveFocus } from '@/platform/screenReader/moveFocus';
import app from '../../../app.json';

const RETRY_MS = 30;
const DIALOG = 'dialog, [role="dialog"]';

// After its own Back, the browser would scroll the page once more.
window.history.scrollRestoration = 'manual';

const headingOf = (screen: HTMLElement) => screen.querySelector<HTMLElement>('[role="heading"]');

/**
 * A screen that opens names the page after its first heading and takes the focus there, unless one of its fields
 * asks for it. When the traveller comes back, the control that led away has the focus again. A page that scrolls
 * shows the screen from its top, and later where it was left.
 */
export function useScreenFocus(reference: RefObject<ViewInstance | null>, isOpen: boolean): void {
  const ledAway = useRef<HTMLElement>(undefined);
  const scrolledTo = useRef(0);
  const { height } = useWindowSize();

  useLayoutEffect(() => {
    const screen: unknown = reference.current;
    if (!isOpen || !(screen instanceof HTMLElement)) return undefined;
    window.scrollTo(0, scrolledTo.current);

    // It may not be drawn yet, or still lie under a dialog.
    let timer: ReturnType<typeof setTimeout>;
    const takeFocus = (returnTo: HTMLElement | undefined) => {
      if (screen.contains(document.activeElement)) return;
      const field = screen.querySelector<HTMLElement>('[data-autofocus]');
      const isTaken = [returnTo, field, headingOf(screen), screen].some((next) => next && moveFocus(next));
      if (!isTaken) timer = setTimeout(takeFocus, RETRY_MS, returnTo);
    };
    timer = setTimeout(takeFocus, 0, ledAway.current);

    const noteFocus = () => {
      const focused = document.activeElement;
      if (!(focused instanceof HTMLElement) || focused.closest(DIALOG)) return;
      ledAway.current = screen.contains(focused) && focused !== screen ? focused : undefined;
    };
    noteFocus();
    document.addEventListener('focusin', noteFocus);
    const stopFollowing = followHeading(screen, ledAway);
    const stopWaiting = returnToEnabledControl(screen, ledAway);
    const stopCatching = whenDialogsDropFocus(() => {
      clearTimeout(timer);
      takeFocus(ledAway.current);
    });

    return () => {
      scrolledTo.current = window.scrollY;
      clearTimeout(timer);
      document.removeEventListener('focusin', noteFocus);
      stopFollowing();
      stopWaiting();
      stopCatching();
    };
  }, [reference, isOpen]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a window that was turned shows another part of the frame
  useEffect(() => {
    const screen: unknown = reference.current;
    if (screen instanceof HTMLElement && screen.contains(document.activeElement)) showOnPage(screen);
  }, [reference, height]);
}

/**
 * A dialog gives the focus back to where it came from, but that may have gone: a row that was deleted in it, or
 * the panel whose work a loader stood for.
 */
function whenDialogsDropFocus(onDropped: () => void): () => void {
  const hasDialog = () => document.querySelector(DIALOG) !== null;
  let hadDialog = hasDialog();
  const observer = new MutationObserver(() => {
    const hasLastGone = hadDialog && !hasDialog();
    hadDialog = hasDialog();
    if (hasLastGone && document.activeElement === document.body) onDropped();
  });
  observer.observe(document.body, { subtree: true, childList: true });
  return () => observer.disconnect();
}

/** A button that is disabled while its work runs loses the focus; afterwards it has it again. */
function returnToEnabledControl(
  screen: HTMLElement,
  lastFocused: RefObject<HTMLElement | undefined>,
): () => void {
  const observer = new MutationObserver((changes) => {
    const control = lastFocused.current;
    const isFocusFree = document.activeElement === document.body;
    if (control && isFocusFree && changes.some(({ target }) => target === control)) moveFocus(control);
  });
  observer.observe(screen, { subtree: true, attributeFilter: ['disabled'] });
  return () => observer.disconnect();
}

/**
 * A heading may come late, with the screen's script or its data, and may change. It also takes the focus of a
 * control that has gone, such as "Try again".
 */
function followHeading(screen: HTMLElement, lastFocused: RefObject<HTMLElement | undefined>): () => void {
  let known = headingOf(screen);
  const follow = () => {
    const heading = headingOf(screen);
    const name = heading?.getAttribute('aria-label') || heading?.textContent;
    const title = name ? `${name} – ${app.expo.name}` : app.expo.name;
    if (document.title !== title) document.title = title;

    const isFocusFree = document.activeElement === screen || document.activeElement === document.body;
    const isControlGone = lastFocused.current?.isConnected === false;
    if ((heading !== known || isControlGone) && isFocusFree) moveFocus(heading ?? screen);
    known = heading;
  };
  follow();
  const observer = new MutationObserver(follow);
  observer.observe(screen, { subtree: true, childList: true, characterData: true });
  return () => observer.disconnect();
}
