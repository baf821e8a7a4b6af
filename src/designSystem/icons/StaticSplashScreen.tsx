import { StyleSheet, View } from 'react-native';
import { translate } from '@/i18n/translate';
import { isWeb } from '@/platform/device';
import { colorMap } from '../theme/colors';
import type { Theme } from '../theme/types';
import { type Themed, withTheme } from '../theme/withTheme';
import { GlyphIcon } from './GlyphIcon';

const createStyles = ({ themeName, colors }: Theme) =>
  StyleSheet.create({
    screen: {
      flex: 1,
      alignItems: 'center',
      justifyContent: 'center',
      backgroundColor: themeName === 'dark' ? colors.ui_01 : colors.operation_ui_01,
    },
  });

export const StaticSplashScreen = withTheme(createStyles, ({ styles }: Themed<typeof createStyles>) => (
  <View
    style={styles.screen}
    {...(isWeb && { id: 'start', role: 'progressbar', 'aria-label': translate('global.isLoading') })}
  >
    {/* In the browser the page's own style paints it (public/index.html): the typeface comes too late. */}
    {!isWeb && <GlyphIcon name="tavik-logo" size={70} color={colorMap.white} />}
  </View>
));
