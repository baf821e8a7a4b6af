import { Image, StyleSheet, View } from 'react-native';
import { fonts, H13, H15, H17, spacing, useTheme } from '@/designSystem';
import { alert } from '@/designSystem/overlays/alert';
import { translate, withColon } from '@/i18n/translate';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { useWindowSize } from '@/platform/device';
import { Cell, CellArrow } from '../../components/Cell';
import { SettingsPage } from '../../components/settings/SettingsPage';
import { MyOrvelNavigationActions as moves } from '../../hooks/navigation';

/* These pages have their routes, but no screen leads to them. */

function AccesibilityPage() {
  const look = { fontFamily: fonts.bold, color: useTheme().colors.text_03, maxFontSizeMultiplier: 2.7 };
  // The steps begin with a blank.
  const steps = ([1, 2, 3] as const).map(
    (step) => `${step})${translate(`settings.accessibility.step${step}`)}`,
  );
  return (
    <>
      <H15 {...look}>{translate('settings.accessibility.description')}</H15>
      <H13 {...look}>{withColon(translate('settings.accessibility.text'))}</H13>
      <H13 {...look}>{steps.join('\n')}</H13>
    </>
  );
}

export const AccessibilityContainer = () => (
  <View style={styles.help}>
    <AccesibilityPage />
  </View>
);

export const MyOrvelAccessibility = ({ navigation }: ScreenProps) => (
  <SettingsPage
    title={translate('settings.accessibility.title')}
    onBack={() => moves.navigateBackwards(navigation)}
    isTextOnly
  >
    <AccessibilityContainer />
  </SettingsPage>
);

export const MyOrvelContacts = ({ navigation }: ScreenProps) => (
  <SettingsPage
    title={translate('settings.contacts.title')}
    onBack={() => moves.navigateBackwards(navigation)}
  />
);

const TravelSettingsListItem = ({
  title,
  ...cell
}: {
  title: string;
  isFirst?: boolean;
  onPress: () => void;
}) => (
  <Cell {...cell}>
    <H17 style={styles.title} color={useTheme().colors.text_01}>
      {title}
    </H17>
    <CellArrow />
  </Cell>
);

function TravelSettingsContainer({ navigation }: ScreenProps) {
  const width = useWindowSize().width / 2;
  return (
    <>
      <Image
        source={require('@/assets/images/myOrvelTravelSettingsLogo.png')}
        style={[styles.picture, { width, height: width * 0.99 }]}
        resizeMode="contain"
        aria-hidden
      />
      <TravelSettingsListItem
        isFirst
        title={translate('settings.favoritePlaces')}
        onPress={() => moves.navigateToMyOrvelFavorites(navigation, {})}
      />
      <TravelSettingsListItem
        title={translate('settings.travelAlerts')}
        onPress={() => alert('onPressTravelAlerts')}
      />
    </>
  );
}

export const MyOrvelTravelSettings = ({ navigation }: ScreenProps) => (
  <SettingsPage
    title={translate('settings.travelSettingsTitle')}
    onBack={() => moves.navigateBackwards(navigation)}
  >
    <TravelSettingsContainer navigation={navigation} />
  </SettingsPage>
);

const styles = StyleSheet.create({
  help: { gap: spacing['spacing-05'], paddingHorizontal: spacing['spacing-05'] },
  title: { flex: 1 },
  // With the page's own room above it, 30 on either side.
  picture: { alignSelf: 'center', marginTop: 6, marginBottom: 30 },
});
