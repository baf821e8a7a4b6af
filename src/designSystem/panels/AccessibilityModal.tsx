import { type PropsWithChildren, type ReactNode, type Ref, useRef } from 'react';
import type { StyleProp, ViewInstance, ViewStyle } from 'react-native';
import { focusElement } from '@/services/accessibility';
import { Overlay } from './Overlay';
import { PanelContent } from './PanelContent';
import { PanelHeader } from './PanelHeader';
import { type PanelHandle, useOwnVisibility } from './useOwnVisibility';

export type ForwardedAccessibilityModalProps = PropsWithChildren<{
  ref?: Ref<PanelHandle>;
  isVisible?: boolean;
  /** The heading, on which a screen reader starts. */
  headerText?: string;
  /** Names a panel that shows no heading. */
  accessibilityLabel?: string;
  headerContent?: ReactNode;
  /** Asks the owner to clear `isVisible`; without it the modal closes by itself. */
  onClose?: () => void;
  onModalShow?: () => void;
  disableBottomPadding?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  wrapperStyle?: StyleProp<ViewStyle>;
  bodyStyle?: StyleProp<ViewStyle>;
}>;

/** The bottom panel for travellers who use a screen reader. */
export function AccessibilityModal({
  ref,
  isVisible = false,
  headerText,
  accessibilityLabel,
  headerContent,
  onClose,
  onModalShow,
  disableBottomPadding,
  containerStyle,
  wrapperStyle,
  bodyStyle,
  children,
}: ForwardedAccessibilityModalProps) {
  const [isOpen, setOpen] = useOwnVisibility(isVisible, ref);
  const header = useRef<ViewInstance>(null);
  const askToClose = () => {
    if (onClose) onClose();
    else setOpen(false);
  };

  return (
    <Overlay
      isOpen={isOpen}
      placement="bottom"
      title={headerText || accessibilityLabel}
      hasUnseenTitle={!headerText && !onModalShow}
      onPressOutside={askToClose}
      onBack={askToClose}
      onShown={() => {
        if (headerText) focusElement(header);
        onModalShow?.();
      }}
      style={[containerStyle, wrapperStyle]}
      bodyStyle={bodyStyle}
    >
      {headerContent ??
        (headerText ? (
          <PanelHeader
            ref={header}
            text={headerText}
            accessible
            accessibilityRole="header"
            accessibilityLabel={headerText}
            accessibilityHint=""
          />
        ) : null)}
      <PanelContent insetOnly={disableBottomPadding}>{children}</PanelContent>
    </Overlay>
  );
}
