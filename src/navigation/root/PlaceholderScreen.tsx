import { StyleSheet, View } from 'react-native';
import type { Theme } from '@/designSystem/theme/types';
import { type Themed, withTheme } from '@/designSystem/theme/withTheme';
import { fonts } from '@/designSystem/typography/fonts';
import { H20 } from '@/designSystem/typography/text';
import type { ScreenProps } from '@/navigation/screenNavigation';

const createStyles = ({ colors }: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: colors.ui_02 },
  });

/** Stands in for a screen whose feature is still to come: it shows the route's name. */
const PlaceholderScreen = withTheme(
  createStyles,
  ({ navigation, styles, theme }: ScreenProps & Themed<typeof createStyles>) => (
    <View style={styles.screen}>
      <H20 color={theme.colors.text_01} fontFamily={fonts.medium} accessibilityRole="header">
        {navigation.state.routeName}
      </H20>
    </View>
  ),
);

export const coming = { screen: PlaceholderScreen };
