import { useIsFocused } from '@react-navigation/native';
import { useRef } from 'react';
import { ScrollView, StyleSheet, View, type ViewInstance } from 'react-native';
import { hasAccount } from '@/config/featuresOfThisRun';
import { Header, spacing, useTheme } from '@/designSystem';
import { translate } from '@/i18n/translate';
import { PurchasesRoutes } from '@/navigation/routeNames';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { useFocusOnScreenFocus } from '@/services/accessibility';
import { eventTracking } from '@/services/analytics/analytics';
import { Events } from '@/services/analytics/events';
import { getCurrentLanguage, isScreenReaderEnabled } from '@/store/app/selectors';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { AccountActions } from '../components/overview/AccountActions';
import { ListBlock, TitleBlock } from '../components/overview/OverviewListBlock';
import { SignInHelp } from '../components/overview/SignInHelp';
import { SignOutRow } from '../components/overview/SignOutRow';
import { MyOrvelNavigationActions as moves } from '../hooks/navigation';
import { getListItems } from '../rules/overview';
import { writeName } from '../rules/user';
import { getNumberOfUnreadMessages } from '../state/communication/selectors';
import { login, logout } from '../state/profile/actions';
import { canRedeemVouchers, getUser, isAuthenticated, isLoading } from '../state/profile/selectors';

function OverviewContainer({ navigation }: ScreenProps) {
  const dispatch = useAppDispatch();
  const { colors } = useTheme();
  const user = useAppSelector(getUser);
  const isSignedIn = useAppSelector(isAuthenticated);
  const isWorking = useAppSelector(isLoading);
  const language = useAppSelector(getCurrentLanguage);
  const hasScreenReader = useAppSelector(isScreenReaderEnabled);
  const showsAccount = hasAccount() && isSignedIn;
  const showsWaysIn = hasAccount() && !isSignedIn;

  const listItems = getListItems({
    numberOfUnreadMessage: useAppSelector(getNumberOfUnreadMessages),
    canRedeemVouchers: useAppSelector(canRedeemVouchers),
    onPressPromotions: () => moves.navigateToMyOrvelPromotions(navigation),
    onPressSettings: () => moves.navigateToMyOrvelSettings(navigation),
    onPressExchangeVoucher: () => navigation.navigate(PurchasesRoutes.ExchangeVoucher),
    onPressSupport: () => moves.navigateToMyOrvelSupport(navigation),
    onPressAbout: () => moves.navigateToMyOrvelAbout(navigation),
  });

  const signOut = () => {
    dispatch(logout());
    eventTracking(Events.MyOrvelSignOut);
  };

  return (
    <ScrollView>
      <View style={[styles.top, { backgroundColor: colors.ui_01 }]}>
        <TitleBlock
          textTitle={
            showsAccount && user ? [user.firstname, user.lastname].map(writeName).join(' ') : undefined
          }
          onPress={() => moves.navigateToMyOrvelAccount(navigation)}
        />
        {showsWaysIn && (
          <>
            <AccountActions
              isLoading={isWorking}
              onLogIn={() => dispatch(login())}
              onSignUp={() => moves.navigateToMyOrvelSignup(navigation)}
            />
            <SignInHelp
              language={language}
              isScreenReaderEnabled={hasScreenReader}
              onResetPassword={() => moves.navigateToMyOrvelResetPassword(navigation)}
              onResendMail={() => moves.navigateToMyOrvelResendMail(navigation)}
            />
          </>
        )}
      </View>
      <ListBlock listItems={listItems} />
      {showsAccount ? <SignOutRow isLoading={isWorking} onPress={signOut} /> : <View style={styles.end} />}
    </ScrollView>
  );
}

/** The front page of the account tab: who is signed in, or the ways in, and the tab's menu. */
export function MyOrvelOverview({ navigation }: ScreenProps) {
  const title = useRef<ViewInstance>(null);
  useFocusOnScreenFocus(useIsFocused(), title);
  return (
    <View style={[styles.screen, { backgroundColor: useTheme().colors.grouped_background_ui_01 }]}>
      <Header ref={title} isSafeAreaView textTitle={translate('myorvel.overviewTitle')} />
      <OverviewContainer navigation={navigation} />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  top: { paddingTop: spacing['spacing-07'], paddingBottom: spacing['spacing-06'] },
  end: { height: 50 },
});
