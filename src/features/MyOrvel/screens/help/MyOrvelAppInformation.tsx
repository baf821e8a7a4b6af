import type { LanguageCode } from '@/i18n/languages';
import { translate } from '@/i18n/translate';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { appVersion, buildNumber, model, systemName, systemVersion } from '@/platform/device';
import { getCurrentLanguage } from '@/store/app/selectors';
import { useAppSelector } from '@/store/hooks';
import {
  type AppInformationItem,
  AppInformationListBlock,
} from '../../components/help/AppInformationListBlock';
import { SettingsPage } from '../../components/settings/SettingsPage';
import { MyOrvelNavigationActions as moves } from '../../hooks/navigation';

export const getAppInformationItems = (language: LanguageCode): AppInformationItem[] => [
  {
    type: 'language',
    title: translate('settings.language'),
    value: translate(`settings.languages.${language}`),
  },
  { type: 'appVersion', title: translate('settings.appVersion'), value: `v${appVersion}.${buildNumber}` },
  { type: 'model', title: translate('settings.model'), value: model },
  {
    type: 'systemVersion',
    title: translate('settings.systemVersion'),
    value: `${systemName} ${systemVersion}`,
  },
];

const AppInformationContainer = () => (
  <AppInformationListBlock items={getAppInformationItems(useAppSelector(getCurrentLanguage))} />
);

export const MyOrvelAppInformation = ({ navigation }: ScreenProps) => (
  <SettingsPage
    title={translate('settings.about.appInformation')}
    onBack={() => moves.navigateBackwards(navigation)}
    isTextOnly
  >
    <AppInformationContainer />
  </SettingsPage>
);
