import type { ReactNode, Ref } from 'react';
import {
  Pressable,
  type StyleProp,
  StyleSheet,
  type TextInstance,
  View,
  type ViewInstance,
  type ViewStyle,
} from 'react-native';
import { roleInBrowser } from '@/services/accessibility';
import { spacing } from '../theme/spacing';
import type { Theme } from '../theme/types';
import { type Themed, withThemeAndRef } from '../theme/withTheme';
import { fonts } from '../typography/fonts';
import { H17 } from '../typography/text';
import { type ForceInset, HeaderFrame } from './HeaderFrame';
import { useStatusBar } from './useStatusBar';

/** What a screen reader says instead of what is drawn. */
type Spoken = { accessibilityLabel?: string; accessibilityHint?: string };

export type HeaderProps = {
  /** Reaches the left button, else the title, else the right button: where a screen reader starts. */
  ref?: Ref<ViewInstance>;
  textTitle?: string;
  /** Replaces the title text. */
  titleContent?: ReactNode;
  titleA11y?: Spoken;
  leftButtonContent?: ReactNode;
  onPressLeftButton?: () => void;
  leftButtonA11y?: Spoken;
  textRightButton?: string;
  rightButtonContent?: ReactNode;
  onPressRightButton?: () => void;
  rightButtonA11y?: Spoken;
  /** Stands on the right without being a button. */
  rightInnerContent?: ReactNode;
  styleContainer?: StyleProp<ViewStyle>;
  styleLeftButtonContainer?: StyleProp<ViewStyle>;
  styleLeftButton?: StyleProp<ViewStyle>;
  styleTitleContainer?: StyleProp<ViewStyle>;
  styleRightButtonContainer?: StyleProp<ViewStyle>;
  styleRightButton?: StyleProp<ViewStyle>;
  isSafeAreaView?: boolean;
  /** The status bar lies on a light ground above the bar, and not on the bar's own colour. */
  isBelowLightGround?: boolean;
  safeAreaViewContainer?: StyleProp<ViewStyle>;
  forceInset?: ForceInset;
};

const createStyles = ({ colors }: Theme) =>
  StyleSheet.create({
    bar: {
      flexDirection: 'row',
      width: '100%',
      height: 50,
      paddingHorizontal: 10,
      backgroundColor: colors.top_navigation_ui_01,
    },
    button: { height: '100%', minWidth: 44, justifyContent: 'center' },
    leftSlot: { marginRight: -14 },
    left: { alignItems: 'flex-start' },
    right: { alignItems: 'flex-end' },
    inactive: { opacity: 0.5 },
    title: { flex: 1, marginLeft: 20, justifyContent: 'center', alignItems: 'flex-start' },
    rightSlot: { maxWidth: '45%', justifyContent: 'center', marginLeft: spacing['spacing-03'] },
  });

/** The bar at the top of a screen. */
export const Header = withThemeAndRef(createStyles, (props: HeaderProps & Themed<typeof createStyles>) => {
  const { ref, textTitle, titleContent, leftButtonContent, onPressLeftButton, styles, theme } = props;
  const barStyle = StyleSheet.flatten([styles.bar, props.styleContainer]);
  useStatusBar(String(barStyle?.backgroundColor), !props.isBelowLightGround);
  const white = theme.colors.operation_text_01;

  const bar = (
    <View style={barStyle}>
      {leftButtonContent ? (
        <View style={[styles.leftSlot, props.styleLeftButtonContainer]}>
          {onPressLeftButton ? (
            <Pressable
              ref={ref}
              style={[styles.button, styles.left, props.styleLeftButton]}
              onPress={onPressLeftButton}
              accessibilityRole="button"
              {...props.leftButtonA11y}
            >
              {leftButtonContent}
            </Pressable>
          ) : null}
        </View>
      ) : null}
      <View
        style={[styles.title, props.styleTitleContainer]}
        {...(titleContent ? roleInBrowser('heading') : {})}
      >
        {titleContent ??
          (textTitle ? (
            <H17
              // A title can be given the focus just as a button can.
              ref={onPressLeftButton ? undefined : (ref as Ref<TextInstance>)}
              fontFamily={fonts.medium}
              color={white}
              numberOfLines={1}
              maxFontSizeMultiplier={1.5}
              accessibilityRole="header"
              {...props.titleA11y}
            >
              {textTitle}
            </H17>
          ) : null)}
      </View>
      <RightSlot {...props} buttonRef={onPressLeftButton || textTitle ? undefined : ref} />
    </View>
  );

  if (!props.isSafeAreaView) return bar;
  return (
    <HeaderFrame style={props.safeAreaViewContainer} forceInset={props.forceInset}>
      {bar}
    </HeaderFrame>
  );
});

function RightSlot({
  buttonRef,
  textRightButton,
  rightButtonContent,
  rightInnerContent,
  onPressRightButton,
  rightButtonA11y,
  styleRightButtonContainer,
  styleRightButton,
  styles,
  theme,
}: HeaderProps & Themed<typeof createStyles> & { buttonRef?: Ref<ViewInstance> }) {
  if (!textRightButton && !rightButtonContent) {
    return <View style={[styles.rightSlot, styleRightButtonContainer]}>{rightInnerContent}</View>;
  }
  return (
    <View style={[styles.rightSlot, styleRightButtonContainer]}>
      <Pressable
        ref={buttonRef}
        style={[styles.button, styles.right, !onPressRightButton && styles.inactive, styleRightButton]}
        onPress={onPressRightButton}
        disabled={!onPressRightButton}
        accessibilityRole="button"
        {...rightButtonA11y}
      >
        {rightButtonContent ?? (
          <H17
            fontFamily={fonts.book}
            color={theme.colors.operation_text_01}
            numberOfLines={1}
            maxFontSizeMultiplier={1.5}
          >
            {textRightButton}
          </H17>
        )}
      </Pressable>
    </View>
  );
}
