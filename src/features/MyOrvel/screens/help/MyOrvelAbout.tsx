import type { LanguageCode } from '@/i18n/languages';
import { translate } from '@/i18n/translate';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { Events } from '@/services/analytics/events';
import { getCurrentLanguage } from '@/store/app/selectors';
import { useAppSelector } from '@/store/hooks';
import { AboutListItem, type HelpItem } from '../../components/help/HelpListItem';
import { SettingsPage } from '../../components/settings/SettingsPage';
import { Links } from '../../effects/links/website';
import { reported } from '../../effects/reported';
import { MyOrvelNavigationActions as moves } from '../../hooks/navigation';

type AboutListBlockProps = { language: LanguageCode; onPressAppInformation: () => void };

function AboutListBlock({ language, onPressAppInformation }: AboutListBlockProps) {
  const items: HelpItem[] = [
    {
      type: 'termsConditions',
      title: translate('settings.about.termsAndConditions'),
      subTitle: translate('settings.about.termsAndConditionsDescription'),
      onPress: reported(Events.MyOrvelTerms, () => Links.openTermsConditions(language)),
    },
    {
      type: 'salesConditions',
      title: translate('settings.about.salesConditions'),
      subTitle: translate('settings.about.salesConditionsDescription'),
      onPress: reported(Events.MyOrvelSaleConditions, () => Links.openSalesConditions(language)),
    },
    {
      type: 'appInformation',
      title: translate('settings.about.appInformation'),
      subTitle: translate('settings.about.appInformationDescription'),
      onPress: onPressAppInformation,
    },
    {
      type: 'privacyPolicy',
      title: translate('settings.about.privacyPolicy'),
      subTitle: translate('settings.about.privacySettingsDescription'),
      onPress: reported(Events.MyOrvelPrivacy, () => Links.openPrivacyLink(language)),
    },
    {
      type: 'accessibilityDeclaration',
      title: translate('settings.about.accessibilityDeclaration'),
      subTitle: translate('settings.about.accessibilityDeclarationDescription'),
      onPress: reported(Events.MyOrvelAccessibility, () => Links.openAccessibilityDeclarationLink(language)),
    },
  ];
  return items.map((item) => <AboutListItem key={item.type} {...item} />);
}

const AboutContainer = ({ navigation }: ScreenProps) => (
  <AboutListBlock
    language={useAppSelector(getCurrentLanguage)}
    onPressAppInformation={() => moves.navigateToMyOrvelAppInformation(navigation)}
  />
);

export const MyOrvelAbout = ({ navigation }: ScreenProps) => (
  <SettingsPage title={translate('settings.about.title')} onBack={() => moves.navigateBackwards(navigation)}>
    <AboutContainer navigation={navigation} />
  </SettingsPage>
);
