import {
  type CSSProperties,
  type KeyboardEvent,
  type PropsWithChildren,
  type RefObject,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useRef,
} from 'react';
import { backButton } from '@/platform/backButton';
import { FRAME_WIDTH } from '@/platform/device/frame';

type ModalDialogProps = PropsWithChildren<{
  role: 'dialog' | 'alertdialog';
  'aria-label'?: string;
  'aria-labelledby'?: string;
  'aria-describedby'?: string;
  initialFocus?: RefObject<unknown>;
  /** Escape, the back button and a press outside; without it they do nothing. */
  onLeave?: () => void;
  /** The Enter key where no button has the focus. */
  onEnter?: () => void;
}>;

/**
 * A dialog over everything else on the page. The browser keeps the rest out of reach and gives the focus
 * back when the dialog goes.
 */
export function ModalDialog({ initialFocus, onLeave, onEnter, children, ...labels }: ModalDialogProps) {
  const dialog = useRef<HTMLDialogElement>(null);
  const leave = useEffectEvent(() => onLeave?.());

  useLayoutEffect(() => {
    const element = dialog.current;
    element?.showModal();
    element?.animate({ opacity: [0, 1] }, 120);
    const first = initialFocus?.current;
    if (first instanceof HTMLElement) first.focus();
    return () => element?.close();
  }, [initialFocus]);

  useEffect(
    () =>
      backButton.onPress(() => {
        leave();
        return true;
      }),
    [],
  );

  const onKeyDown = (event: KeyboardEvent<HTMLDialogElement>) => {
    const isOnButton = event.target instanceof Element && event.target.closest('[role="button"]');
    if (event.key === 'Escape') onLeave?.();
    else if (event.key === 'Enter' && !isOnButton) onEnter?.();
    else return;
    event.preventDefault();
  };

  return (
    <dialog
      {...labels}
      ref={dialog}
      style={frame}
      onKeyDown={onKeyDown}
      onClick={({ target, currentTarget }) => target === currentTarget && onLeave?.()}
      onCancel={(event) => {
        event.preventDefault();
        onLeave?.();
      }}
      // Browsers close a dialog against its will when asked twice.
      onClose={() => dialog.current?.showModal()}
    >
      {children}
    </dialog>
  );
}

const frame: CSSProperties = {
  display: 'flex',
  flexDirection: 'column',
  alignItems: 'center',
  justifyContent: 'center',
  boxSizing: 'border-box',
  width: '100%',
  height: '100%',
  maxWidth: FRAME_WIDTH,
  maxHeight: 'none',
  margin: '0 auto',
  padding: 24,
  border: 0,
  outline: 0,
  background: 'rgba(0,0,0,0.5)',
};
