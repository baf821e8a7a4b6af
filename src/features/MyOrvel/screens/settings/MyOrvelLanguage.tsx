import { useState } from 'react';
import { alert } from '@/designSystem/overlays/alert';
import type { LanguageCode } from '@/i18n/languages';
import { translate } from '@/i18n/translate';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { setCurrentLanguage } from '@/store/app/actions';
import { getCurrentLanguage } from '@/store/app/selectors';
import { useAppStore } from '@/store/hooks';
import { LanguageList } from '../../components/settings/LanguageList';
import { SettingsPage } from '../../components/settings/SettingsPage';
import { MyOrvelNavigationActions as moves } from '../../hooks/navigation';

export function LanguagePage({ navigation }: ScreenProps) {
  const store = useAppStore();
  const [selected, setSelected] = useState(() => getCurrentLanguage(store.getState()));

  const startOverIn = (language: LanguageCode) => {
    setSelected(language);
    store.dispatch(setCurrentLanguage(language));
    moves.navigateToSplashScreen(navigation);
  };

  const askToChange = (language: LanguageCode) => {
    if (language === selected) return;
    alert(
      translate('settings.changeLanguageTitle'),
      translate('settings.changeLanguageDescription'),
      [
        { text: translate('global.buttons.cancel'), style: 'cancel' },
        { text: 'OK', onPress: () => startOverIn(language) },
      ],
      { cancelable: true },
    );
  };

  return <LanguageList selected={selected} onPress={askToChange} />;
}

export const MyOrvelLanguage = ({ navigation }: ScreenProps) => (
  <SettingsPage title={translate('settings.language')} onBack={() => moves.navigateBackwards(navigation)}>
    <LanguagePage navigation={navigation} />
  </SettingsPage>
);
