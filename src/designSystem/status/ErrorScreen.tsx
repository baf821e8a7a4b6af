import { Pressable, type StyleProp, StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';
import { translate } from '@/i18n/translate';
import { useReasonAnnouncement } from '@/services/accessibility';
import { TintedImage } from '../icons/TintedImage';
import { spacing } from '../theme/spacing';
import type { Theme } from '../theme/types';
import { type Themed, withTheme } from '../theme/withTheme';
import { fonts } from '../typography/fonts';
import { H15 } from '../typography/text';

export type ErrorScreenProps = Omit<ViewProps, 'style' | 'children'> & {
  message?: string;
  showRefetchButton?: boolean;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
};

const createStyles = ({ colors }: Theme) =>
  StyleSheet.create({
    box: {
      alignItems: 'center',
      justifyContent: 'center',
      margin: spacing['spacing-06'],
      padding: spacing['spacing-05'],
      backgroundColor: colors.error_ui_01,
    },
    row: { flexDirection: 'row', alignItems: 'center' },
    rowAboveButton: { marginBottom: spacing['spacing-06'] },
    sign: { width: 24, height: 20 },
    message: { flexShrink: 1, marginLeft: spacing['spacing-05'] },
    button: {
      width: 178,
      minHeight: 36,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: 2,
      backgroundColor: colors.interactive_01,
      boxShadow: `0 1px 2px ${colors.interactive_shadow_01}`,
    },
    pressedButton: { backgroundColor: colors.interactive_pressed_01 },
  });

export const ErrorScreen = withTheme(
  createStyles,
  ({
    message = translate('tickets.errorTicketsListDescription'),
    showRefetchButton,
    onPress,
    style,
    styles,
    theme: { colors },
    changeTheme,
    ...others
  }: ErrorScreenProps & Themed<typeof createStyles>) => {
    useReasonAnnouncement(message);
    return (
      <View {...others} style={[styles.box, style]}>
        <View
          accessible
          role="alert"
          aria-label={message}
          style={[styles.row, showRefetchButton && styles.rowAboveButton]}
        >
          <TintedImage
            source={require('@/assets/icons/warning.png')}
            color={colors.error_text_01}
            style={styles.sign}
          />
          <H15 fontFamily={fonts.book} color={colors.error_text_01} style={styles.message}>
            {message}
          </H15>
        </View>
        {showRefetchButton && (
          <Pressable
            role="button"
            onPress={onPress}
            hitSlop={4}
            style={({ pressed }) => [styles.button, pressed && styles.pressedButton]}
          >
            <H15 fontFamily={fonts.medium} color={colors.operation_text_01}>
              {translate('tickets.reload')}
            </H15>
          </Pressable>
        )}
      </View>
    );
  },
);
