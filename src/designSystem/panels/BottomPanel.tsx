import type { PropsWithChildren } from 'react';
import { isScreenReaderEnabled } from '@/store/app/selectors';
import { useAppSelector } from '@/store/hooks';
import { AccessibilityModal } from './AccessibilityModal';
import { SlideDownPanel } from './SlideDownPanel';

type BottomPanelProps = PropsWithChildren<{
  isVisible: boolean;
  headerText?: string;
  /** Asks the owner to clear `isVisible`. */
  onClose: () => void;
  /** A screen reader can be moved into the panel from now on. */
  onModalShow?: () => void;
}>;

/** The panel that slides, or for a traveller with a screen reader the one that needs no gesture. */
export function BottomPanel(props: BottomPanelProps) {
  const { isVisible, headerText, onClose, children } = props;
  if (useAppSelector(isScreenReaderEnabled)) return <AccessibilityModal {...props} />;
  return (
    <SlideDownPanel
      visible={isVisible}
      headerText={headerText}
      slider={children}
      modalOnRequestClose={onClose}
      onOverlayPress={onClose}
    />
  );
}
