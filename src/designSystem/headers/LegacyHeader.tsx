import type { ReactNode } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { roleInBrowser } from '@/services/accessibility';
import { TintedImage } from '../icons/TintedImage';
import { useTheme } from '../theme/ThemeContext';
import { fonts } from '../typography/fonts';
import { H17 } from '../typography/text';
import { type ForceInset, HeaderFrame } from './HeaderFrame';

type LegacyHeaderProps = {
  textTitle?: string;
  titleContent?: ReactNode;
  textLeftButton?: string;
  leftButtonContent?: ReactNode;
  onPressLeftButton?: () => void;
  textRightButton?: string;
  rightButtonContent?: ReactNode;
  onPressRightButton?: () => void;
  styleContainer?: StyleProp<ViewStyle>;
  styleLeftButtonContainer?: StyleProp<ViewStyle>;
  styleLeftButton?: StyleProp<ViewStyle>;
  styleTitleContainer?: StyleProp<ViewStyle>;
  styleRightButtonContainer?: StyleProp<ViewStyle>;
  styleRightButton?: StyleProp<ViewStyle>;
  isSafeAreaView?: boolean;
  styleSafeAreaView?: StyleProp<ViewStyle>;
  forceInset?: ForceInset;
};

/** The older bar, with its title in the middle; it stands on a coloured surface of its screen. */
export function LegacyHeader({
  forceInset = { bottom: 'never', top: 'always' },
  ...props
}: LegacyHeaderProps) {
  const hasBoth = props.onPressLeftButton && props.onPressRightButton;
  const bar = (
    <View style={[styles.bar, props.styleContainer]}>
      <View style={[styles.side, props.styleLeftButtonContainer]}>
        {props.onPressLeftButton ? (
          <Pressable
            accessibilityRole="button"
            style={[styles.button, props.styleLeftButton]}
            onPress={props.onPressLeftButton}
          >
            {props.leftButtonContent ?? <Label text={props.textLeftButton} />}
          </Pressable>
        ) : null}
      </View>
      <View
        style={[styles.title, { flex: hasBoth ? 0.4 : 0.7 }, props.styleTitleContainer]}
        {...roleInBrowser('heading')}
      >
        {props.titleContent ?? <Label text={props.textTitle} fontFamily={fonts.medium} />}
      </View>
      <View style={[styles.side, props.styleRightButtonContainer]}>
        {props.onPressRightButton ? (
          <Pressable
            accessibilityRole="button"
            style={[styles.button, styles.right, props.styleRightButton]}
            onPress={props.onPressRightButton}
          >
            {props.rightButtonContent ?? <Label text={props.textRightButton} />}
          </Pressable>
        ) : null}
      </View>
    </View>
  );
  if (!props.isSafeAreaView) return bar;
  return (
    <HeaderFrame style={props.styleSafeAreaView} forceInset={forceInset}>
      {bar}
    </HeaderFrame>
  );
}

function Label({ text, fontFamily = fonts.book }: { text?: string; fontFamily?: string }) {
  const { operation_text_01 } = useTheme().colors;
  return (
    <H17 fontFamily={fontFamily} color={operation_text_01} numberOfLines={1} maxFontSizeMultiplier={1.2}>
      {text}
    </H17>
  );
}

export const LegacyHeaderBackButton = ({ text }: { text?: string }) => (
  <View style={styles.back}>
    <TintedImage source={require('@/assets/icons/back-arrow.png')} size={20} color="#ffffff" />
    <Label text={text} />
  </View>
);

export const HeaderRightButton = ({ text }: { text?: string }) => (
  <View style={styles.title}>
    <Label text={text} />
  </View>
);

const styles = StyleSheet.create({
  bar: { width: '100%', height: 50, flexDirection: 'row', paddingHorizontal: 10 },
  side: { flex: 0.3 },
  title: { alignItems: 'center', justifyContent: 'center' },
  button: { height: '100%', minWidth: 44, justifyContent: 'center', alignItems: 'flex-start' },
  right: { alignItems: 'flex-end' },
  back: { flexDirection: 'row', alignItems: 'center', gap: 5 },
});
