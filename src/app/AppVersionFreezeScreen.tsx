import { useEffect } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { getStoreLink } from '@/config/settings';
import { Button } from '@/designSystem/buttons/Button';
import { GlyphIcon } from '@/designSystem/icons/GlyphIcon';
import { colorMap } from '@/designSystem/theme/colors';
import { spacing } from '@/designSystem/theme/spacing';
import { fonts } from '@/designSystem/typography/fonts';
import { H15 } from '@/designSystem/typography/text';
import { translate } from '@/i18n/translate';
import { appState } from '@/platform/appState';
import { isIos } from '@/platform/device';
import { installation } from '@/platform/installation';
import { roleInBrowser } from '@/services/accessibility';
import { useAppStore } from '@/store/hooks';
import { thawIfSupported } from './startUp';

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorMap.endeavour },
  content: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    padding: spacing['spacing-05'],
    gap: spacing['spacing-06'],
  },
  text: { textAlign: 'center' },
  button: { alignSelf: 'stretch' },
});

const handleClick = () => installation.update(getStoreLink());

/** Too old an app stops here: the way on is the newest version, or an operator who has put a slip right. */
export function AppVersionFreezeScreen() {
  const store = useAppStore();
  useEffect(
    () =>
      appState.onChange((status) => {
        if (status === 'active') thawIfSupported(store);
      }),
    [store],
  );

  return (
    <ScrollView style={styles.screen} contentContainerStyle={styles.content} bounces={false}>
      <GlyphIcon name="tavik-logo" size={70} color={colorMap.white} />
      <H15 color={colorMap.white} fontFamily={fonts.book} style={styles.text} {...roleInBrowser('heading')}>
        {translate('global.versionNotSupported')}
      </H15>
      <Button type="primary" style={styles.button} onPress={handleClick}>
        <H15 color={colorMap.white} fontFamily={fonts.bold}>
          {translate(isIos ? 'global.btnGoToAppStore' : 'global.btnGoToPlayStore')}
        </H15>
      </Button>
    </ScrollView>
  );
}
