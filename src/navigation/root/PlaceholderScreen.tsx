import { StyleSheet, View } from 'react-native';
import { fonts, H20, type Theme, type Themed, withTheme } from '@/designSystem';
import type { ScreenProps } from '@/navigation/screenNavigation';

const createStyles = ({ colors }: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: colors.ui_02 },
  });

/** Stands in for a screen whose feature is still to come: it shows the route's name. */
export const PlaceholderScreen = withTheme(
  createStyles,
  ({ navigation, styles, theme }: ScreenProps & Themed<typeof createStyles>) => (
    <View style={styles.screen}>
      <H20 color={theme.colors.text_01} fontFamily={fonts.medium} accessibilityRole="header">
        {navigation.state.routeName}
      </H20>
    </View>
  ),
);
