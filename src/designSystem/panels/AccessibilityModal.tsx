import { type PropsWithChildren, type ReactNode, type Ref, useRef } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { focusElement } from '@/services/accessibility';
import { spacing } from '../theme/spacing';
import type { Theme } from '../theme/types';
import { type Themed, withThemeAndRef } from '../theme/withTheme';
import { fonts } from '../typography/fonts';
import { H16 } from '../typography/text';
import { Overlay } from './Overlay';
import { PanelContent } from './PanelContent';
import { type PanelHandle, useOwnVisibility } from './useOwnVisibility';

export type ForwardedAccessibilityModalProps = PropsWithChildren<{
  ref?: Ref<PanelHandle>;
  isVisible?: boolean;
  /** The heading, on which a screen reader starts. */
  headerText?: string;
  headerContent?: ReactNode;
  /** Asks the owner to clear `isVisible`; without it the modal closes by itself. */
  onClose?: () => void;
  onModalShow?: () => void;
  disableBottomPadding?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  wrapperStyle?: StyleProp<ViewStyle>;
  bodyStyle?: StyleProp<ViewStyle>;
}>;

const createStyles = ({ colors }: Theme) =>
  StyleSheet.create({
    body: {
      backgroundColor: colors.elevated_01,
      borderTopLeftRadius: 16,
      borderTopRightRadius: 16,
      overflow: 'hidden',
    },
    header: { padding: spacing['spacing-05'] },
  });

/** The bottom panel for travellers who use a screen reader. */
export const AccessibilityModal = withThemeAndRef(
  createStyles,
  ({
    ref,
    isVisible = false,
    headerText,
    headerContent,
    onClose,
    onModalShow,
    disableBottomPadding,
    containerStyle,
    wrapperStyle,
    bodyStyle,
    children,
    styles,
    theme,
  }: ForwardedAccessibilityModalProps & Themed<typeof createStyles>) => {
    const [isOpen, setOpen] = useOwnVisibility(isVisible, ref);
    const header = useRef<View>(null);

    const askToClose = () => {
      if (onClose) onClose();
      else setOpen(false);
      return true;
    };

    return (
      <Overlay
        isOpen={isOpen}
        placement="bottom"
        title={headerText}
        onPressOutside={askToClose}
        onBack={askToClose}
        onEscape={askToClose}
        onShown={() => {
          if (headerText) focusElement(header);
          onModalShow?.();
        }}
        style={[containerStyle, wrapperStyle]}
        bodyStyle={[styles.body, bodyStyle]}
      >
        {headerContent ??
          (headerText ? (
            <View
              ref={header}
              style={styles.header}
              accessible
              accessibilityRole="header"
              accessibilityLabel={headerText}
              accessibilityHint=""
            >
              <H16 fontFamily={fonts.book} color={theme.colors.text_02}>
                {headerText}
              </H16>
            </View>
          ) : null)}
        <PanelContent insetOnly={disableBottomPadding}>{children}</PanelContent>
      </Overlay>
    );
  },
);
