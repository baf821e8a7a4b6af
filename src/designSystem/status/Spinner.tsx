import { ActivityIndicator, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { translate } from '@/i18n/translate';
import { isWeb } from '@/platform/device';
import { spacing } from '../theme/spacing';
import { useTheme } from '../theme/ThemeContext';
import { H17 } from '../typography/text';

export type SpinnerProps = {
  loadingText?: string;
  size?: 'small' | 'large' | number;
  color?: string;
  extraStyles?: StyleProp<ViewStyle>;
  tabIndex?: 0;
};

export function Spinner({ loadingText, size = 'large', color, extraStyles, tabIndex }: SpinnerProps) {
  const { colors } = useTheme();
  const shownColor = color || colors.text_03;
  return (
    <View style={[styles.space, extraStyles]} tabIndex={tabIndex}>
      <ActivityIndicator
        size={size}
        color={shownColor}
        aria-label={isWeb ? translate('global.isLoading') : undefined}
      />
      {loadingText ? (
        <H17 color={shownColor} style={styles.text}>
          {loadingText}
        </H17>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  space: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: 'transparent' },
  text: { marginVertical: 20, marginHorizontal: spacing['spacing-05'], textAlign: 'center' },
});
