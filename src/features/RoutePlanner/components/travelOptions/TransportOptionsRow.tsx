import { Pressable, StyleSheet, View } from 'react-native';
import {
  fonts,
  H15,
  Icon,
  type IconKey,
  RadioButtonIcon,
  Switch,
  spacing,
  type Theme,
  type Themed,
  withTheme,
} from '@/designSystem';
import { onKeys } from '@/designSystem/inputs/onKeys';

type Props = {
  /** A "checkbox" row is one of several of which one is chosen. */
  type: 'switch' | 'checkbox';
  icon?: IconKey;
  description: string;
  isChecked: boolean;
  onPress: () => void;
};

const createStyles = ({ colors }: Theme) =>
  StyleSheet.create({
    row: {
      minHeight: 48,
      flexDirection: 'row',
      alignItems: 'center',
      gap: spacing['spacing-04'],
      paddingHorizontal: spacing['spacing-05'],
      paddingVertical: spacing['spacing-03'],
      backgroundColor: colors.cell_background_ui_01,
    },
    pressed: { opacity: 0.8 },
    icon: { backgroundColor: 'transparent' },
    text: { flex: 1, color: colors.text_01 },
  });

/** One choice of the travel options. The whole row takes the press and speaks for its control. */
export const TransportOptionsRow = withTheme(
  createStyles,
  ({ type, icon, description, isChecked, onPress, styles, theme }: Props & Themed<typeof createStyles>) => (
    <Pressable
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
      onPress={onPress}
      {...onKeys({ ' ': onPress })}
      accessibilityRole={type === 'switch' ? 'switch' : 'radio'}
      accessibilityLabel={description}
      aria-checked={isChecked}
    >
      {icon && <Icon name={icon} size={16} color={theme.colors.text_01} flat styles={styles.icon} />}
      <H15 fontFamily={fonts.book} style={styles.text}>
        {description}
      </H15>
      <View pointerEvents="none">
        {type === 'switch' ? (
          <Switch value={isChecked} onValueChange={onPress} importantForAccessibility="no" />
        ) : (
          <RadioButtonIcon isChecked={isChecked} />
        )}
      </View>
    </Pressable>
  ),
);
