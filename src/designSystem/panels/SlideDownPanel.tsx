import { type ReactNode, type Ref, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { spacing } from '../theme/spacing';
import type { Theme } from '../theme/types';
import { type Themed, withThemeAndRef } from '../theme/withTheme';
import { fonts } from '../typography/fonts';
import { H16 } from '../typography/text';
import { Overlay } from './Overlay';
import { PanelContent } from './PanelContent';
import { type PanelHandle, useOwnVisibility } from './useOwnVisibility';

export type SlideDownPanelProps = {
  ref?: Ref<PanelHandle>;
  visible?: boolean;
  /** What the panel shows. */
  slider?: ReactNode;
  headerText?: string;
  footer?: ReactNode;
  disableBottomPadding?: boolean;
  /** Asks the owner to clear `visible`; also called once the panel has gone. */
  modalOnRequestClose?: (request: { hideModal: true }) => void;
  onOverlayPress?: () => void;
};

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

/** A panel that rises from the bottom edge, as high as what it shows. */
export const SlideDownPanel = withThemeAndRef(
  createStyles,
  ({
    ref,
    visible = false,
    slider,
    headerText,
    footer,
    disableBottomPadding,
    modalOnRequestClose,
    onOverlayPress,
    styles,
    theme,
  }: SlideDownPanelProps & Themed<typeof createStyles>) => {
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
        title={headerText}
        onPressOutside={() => {
          onOverlayPress?.();
          close();
        }}
        onBack={askToClose}
        onEscape={close}
        onSwipeDown={close}
        canSwipe={() => scrolledBy.current <= 0}
        onClosed={askToClose}
        bodyStyle={styles.body}
      >
        {headerText ? (
          <View style={styles.header}>
            <H16 fontFamily={fonts.book} color={theme.colors.text_02}>
              {headerText}
            </H16>
          </View>
        ) : null}
        <PanelContent insetOnly={disableBottomPadding} scrolledBy={scrolledBy}>
          {slider}
        </PanelContent>
        {footer}
      </Overlay>
    );
  },
);
