import { type RefObject, useEffect, useEffectEvent } from 'react';
import type { ViewInstance } from 'react-native';
import { useWindowSize } from '@/platform/device';
import { showOnPage } from '@/platform/device/showOnPage';
import { moveFocus } from '@/platform/screenReader/moveFocus';

/**
 * Brings the focus to the dialog's heading, or else to its first control, unless one of its fields has taken it
 * already. The dialog itself must never hold it: reading by arrow keys would start again and again. Escape counts
 * for the uppermost dialog, also while nothing has the focus.
 */
export function useDialogFocus(dialog: RefObject<ViewInstance | null>, onEscape?: () => void): void {
  const leave = useEffectEvent(() => onEscape?.());
  const { height } = useWindowSize();

  useEffect(() => {
    const element: unknown = dialog.current;
    if (!(element instanceof HTMLElement)) return undefined;
    const hasFocus = () => element.contains(document.activeElement);
    const takeFocus = (selector: string) => {
      const next = element.querySelector<HTMLElement>(selector);
      return next !== null && moveFocus(next);
    };
    if (!hasFocus() && !takeFocus('[role="heading"]')) takeFocus('[tabindex="0"]');

    const onKeyDown = (event: KeyboardEvent) => {
      if (event.key !== 'Escape' || event.defaultPrevented || element.closest('[inert]')) return;
      if (hasFocus() || document.activeElement === document.body) leave();
    };
    // Text fields keep their keys from those who ask later.
    document.addEventListener('keydown', onKeyDown, { capture: true });
    return () => document.removeEventListener('keydown', onKeyDown, { capture: true });
  }, [dialog]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: in a frame of another height it stands elsewhere
  useEffect(() => {
    const element: unknown = dialog.current;
    if (element instanceof HTMLElement) showOnPage(element);
  }, [dialog, height]);
}
