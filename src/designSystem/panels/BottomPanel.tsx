import type { PropsWithChildren, ReactNode } from 'react';
import { isScreenReaderEnabled } from '@/store/app/selectors';
import { useAppSelector } from '@/store/hooks';
import { AccessibilityModal } from './AccessibilityModal';
import { PanelFooter } from './PanelFooter';
import { SlideDownPanel } from './SlideDownPanel';

type BottomPanelProps = PropsWithChildren<{
  isVisible: boolean;
  headerText?: string;
  /** Names a panel that shows no heading. */
  accessibilityLabel?: string;
  /** Asks the owner to clear `isVisible`. */
  onClose: () => void;
  /** A screen reader can be moved into the panel from now on. */
  onModalShow?: () => void;
  /** Stays in sight when the screen is too low and the rest has to scroll. */
  footer?: ReactNode;
}>;

/** The panel that slides, or for a traveller with a screen reader the one that needs no gesture. */
export function BottomPanel({ footer, ...props }: BottomPanelProps) {
  const { isVisible, headerText, onClose, children } = props;
  if (useAppSelector(isScreenReaderEnabled)) {
    return (
      <AccessibilityModal {...props}>
        {children}
        {footer}
      </AccessibilityModal>
    );
  }
  return (
    <SlideDownPanel
      visible={isVisible}
      headerText={headerText}
      accessibilityLabel={props.accessibilityLabel}
      slider={children}
      footer={footer && <PanelFooter>{footer}</PanelFooter>}
      disableBottomPadding={Boolean(footer)}
      modalOnRequestClose={onClose}
      onOverlayPress={onClose}
    />
  );
}
