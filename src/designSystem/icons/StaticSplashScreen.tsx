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
      backgroundColor: themeName === 'dark' ? colors.ui_01 : colors.operation_ui_01,
    },
    // A low window shows only the upper part of the screen.
    inSight: { flex: 1, justifyContent: 'center', maxHeight: isWeb ? ('100vh' as '100%') : undefined },
  });

export const StaticSplashScreen = withTheme(createStyles, ({ styles }: Themed<typeof createStyles>) => (
  <View
    style={styles.screen}
    {...(isWeb && { role: 'progressbar', 'aria-label': translate('global.isLoading') })}
  >
    <View style={styles.inSight}>
      <GlyphIcon name="tavik-logo" size={70} color={colorMap.white} />
    </View>
  </View>
));
