import { StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { getLoginWebviewAuthorizeURL } from '@/config/settings';
import { Button, NoDataAvailable, useTheme } from '@/designSystem';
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

  const shouldLoad = (next: string) => {
    const leadsToApp = next.startsWith(ownScheme);
    if (leadsToApp) navigation.goBack();
    return !leadsToApp;
  };

  return (
    <SafeAreaView style={[styles.screen, { backgroundColor: useTheme().colors.ui_01 }]}>
      {address ? (
        <WebPage
          address={address}
          title={title}
          shouldLoad={shouldLoad}
          standIn={(open) => <Button type="primary" text={title} onPress={open} />}
        />
      ) : (
        <NoDataAvailable text={translate('global.errors.pageUnavailable')} />
      )}
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
