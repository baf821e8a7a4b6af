import { type ReactNode, type Ref, useRef } from 'react';
import { Overlay } from './Overlay';
import { PanelContent } from './PanelContent';
import { PanelHeader } from './PanelHeader';
import { type PanelHandle, useOwnVisibility } from './useOwnVisibility';

export type SlideDownPanelProps = {
  ref?: Ref<PanelHandle>;
  visible?: boolean;
  /** What the panel shows. */
  slider?: ReactNode;
  headerText?: string;
  /** Names a panel that shows no heading. */
  accessibilityLabel?: string;
  footer?: ReactNode;
  disableBottomPadding?: boolean;
  /** Asks the owner to clear `visible`; also called once the panel has gone. */
  modalOnRequestClose?: (request: { hideModal: true }) => void;
  onOverlayPress?: () => void;
};

/** A panel that rises from the bottom edge, as high as what it shows. */
export function SlideDownPanel({
  ref,
  visible = false,
  slider,
  headerText,
  accessibilityLabel,
  footer,
  disableBottomPadding,
  modalOnRequestClose,
  onOverlayPress,
}: SlideDownPanelProps) {
  const [isOpen, setOpen] = useOwnVisibility(visible, ref);
  const scrolledBy = useRef(0);

  const close = () => setOpen(false);
  const askToClose = () => {
    if (modalOnRequestClose) modalOnRequestClose({ hideModal: true });
    else onOverlayPress?.();
    return modalOnRequestClose !== undefined;
  };

  return (
    <Overlay
      isOpen={isOpen}
      placement="bottom"
      title={headerText || accessibilityLabel}
      onPressOutside={() => {
        onOverlayPress?.();
        close();
      }}
      onBack={askToClose}
      onEscape={close}
      onSwipeDown={close}
      canSwipe={() => scrolledBy.current <= 0}
      onClosed={askToClose}
    >
      {headerText ? <PanelHeader text={headerText} /> : null}
      <PanelContent insetOnly={disableBottomPadding} scrolledBy={scrolledBy}>
        {slider}
      </PanelContent>
      {footer}
    </Overlay>
  );
}
