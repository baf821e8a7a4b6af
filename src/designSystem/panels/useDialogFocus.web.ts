import { type RefObject, useEffect, useEffectEvent } from 'react';
import type { View } from 'react-native';

/**
 * Brings the keyboard's focus into the dialog, unless one of its fields has taken it already. Escape counts for
 * the uppermost dialog, also while nothing has the focus.
 */
export function useDialogFocus(dialog: RefObject<View | null>, onEscape?: () => void): void {
  const leave = useEffectEvent(() => onEscape?.());

  useEffect(() => {
    const element: unknown = dialog.current;
    if (!(element instanceof HTMLElement)) return undefined;
    element.style.outline = 'none';
    const hasFocus = () => element.contains(document.activeElement);
    if (!hasFocus()) element.focus({ preventScroll: true });

    const onKeyDown = (event: KeyboardEvent) => {
      if (event.key !== 'Escape' || event.defaultPrevented || element.closest('[inert]')) return;
      if (hasFocus() || document.activeElement === document.body) leave();
    };
    // Text fields keep their keys from those who ask later.
    document.addEventListener('keydown', onKeyDown, { capture: true });
    return () => document.removeEventListener('keydown', onKeyDown, { capture: true });
  }, [dialog]);
}
