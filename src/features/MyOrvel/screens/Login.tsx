import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { getLoginWebviewAuthorizeURL } from '@/config/settings';
import { Button, H17, NoDataAvailable, spacing, useTheme } from '@/designSystem';
import { sayWindowIsBlocked } from '@/designSystem/alerts/sayWindowIsBlocked';
import { translate } from '@/i18n/translate';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { WebPage } from '@/platform/webPage';

const ownScheme = 'velmoramobileapp://';

/**
 * The identity provider's page at a fixed address. Its state and challenge are the same for everybody, so the
 * code that it sends back proves nothing and is dropped: only the `login` action signs a traveller in.
 */
export function Login({ navigation }: ScreenProps) {
  const address = getLoginWebviewAuthorizeURL();
  const title = translate('myorvel.account.login');
  const { ui_01: backgroundColor, text_01 } = useTheme().colors;

  const shouldLoad = (next: string) => {
    const leadsToApp = next.startsWith(ownScheme);
    if (leadsToApp) navigation.goBack();
    return !leadsToApp;
  };

  return (
    <SafeAreaView style={[styles.screen, { backgroundColor }]}>
      {address ? (
        <WebPage
          address={address}
          title={title}
          shouldLoad={shouldLoad}
          onBlocked={sayWindowIsBlocked}
          standIn={(open) => (
            <View style={styles.standIn}>
              <H17 color={text_01} accessibilityRole="header">
                {title}
              </H17>
              <Button type="primary" text={title} onPress={open} />
            </View>
          )}
        />
      ) : (
        <NoDataAvailable text={translate('global.errors.pageUnavailable')} />
      )}
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  standIn: { gap: spacing['spacing-05'], padding: spacing['spacing-05'] },
});
