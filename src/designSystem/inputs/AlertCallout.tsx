import { Image, Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { translate } from '@/i18n/translate';
import { TintedImage } from '../icons/TintedImage';
import { spacing } from '../theme/spacing';
import type { Theme } from '../theme/types';
import { type Themed, withTheme } from '../theme/withTheme';
import { fonts } from '../typography/fonts';
import { H12 } from '../typography/text';

type AlertCalloutProps = { errorMessage: string; onDismiss?: () => void; style?: StyleProp<ViewStyle> };

const createStyles = ({ colors }: Theme) =>
  StyleSheet.create({
    callout: { width: '100%', minHeight: 73, alignItems: 'center' },
    pointer: {
      width: 0,
      height: 0,
      borderLeftWidth: 14,
      borderRightWidth: 14,
      borderBottomWidth: 12,
      borderLeftColor: 'transparent',
      borderRightColor: 'transparent',
      borderBottomColor: colors.warning_ui_01,
      marginBottom: -1,
    },
    strip: {
      alignSelf: 'stretch',
      flexGrow: 1,
      flexDirection: 'row',
      alignItems: 'center',
      paddingHorizontal: spacing['spacing-06'],
      paddingVertical: spacing['spacing-04'],
      backgroundColor: colors.warning_ui_01,
    },
    triangle: { width: 30, height: 26 },
    message: { flex: 1, marginLeft: 20, opacity: 0.87 },
    close: { width: 44, height: 44, marginRight: -15, alignItems: 'center', justifyContent: 'center' },
  });

/** A strip that points up at what is wrong. */
export const AlertCallout = withTheme(
  createStyles,
  ({ errorMessage, onDismiss, style, styles, theme }: AlertCalloutProps & Themed<typeof createStyles>) => {
    const { text_01 } = theme.colors;
    return (
      <View style={[styles.callout, style]}>
        <View style={styles.pointer} />
        <View style={styles.strip}>
          <Image source={require('@/assets/icons/error-triangle.png')} style={styles.triangle} aria-hidden />
          <H12 style={styles.message} fontFamily={fonts.book} fontWeight="600" color={text_01}>
            {errorMessage}
          </H12>
          {onDismiss ? (
            <Pressable
              style={styles.close}
              onPress={onDismiss}
              accessibilityRole="button"
              accessibilityLabel={translate('global.buttons.close')}
            >
              <TintedImage source={require('@/assets/icons/close.png')} size={14} color={text_01} />
            </Pressable>
          ) : null}
        </View>
      </View>
    );
  },
);
