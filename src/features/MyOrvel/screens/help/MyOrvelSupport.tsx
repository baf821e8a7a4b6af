import { alert } from '@/designSystem/overlays/alert';
import { resetTutorial } from '@/features/Home/state/tutorial/actions';
import type { LanguageCode } from '@/i18n/languages';
import { translate } from '@/i18n/translate';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { Events } from '@/services/analytics/events';
import { getCurrentLanguage } from '@/store/app/selectors';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { type HelpItem, SupportListBlock } from '../../components/help/HelpListItem';
import { SettingsPage } from '../../components/settings/SettingsPage';
import { Links } from '../../effects/links/website';
import { reported } from '../../effects/reported';
import { MyOrvelNavigationActions as moves } from '../../hooks/navigation';

type Support = { language: LanguageCode; onPressTutorial: () => void; onPressContactUs: () => void };

export const getSupportItems = ({ language, onPressTutorial, onPressContactUs }: Support): HelpItem[] => [
  {
    type: 'faq',
    title: translate('settings.support.faqTitle'),
    subTitle: translate('settings.support.faqDescription'),
    onPress: reported(Events.MyOrvelFaq, () => Links.openFaqLink(language)),
  },
  {
    type: 'tutorial',
    title: translate('settings.support.tutorialTitle'),
    subTitle: translate('settings.support.tutorialDescription'),
    onPress: reported(Events.MyOrvelTutorial, onPressTutorial),
  },
  {
    type: 'contactUs',
    title: translate('settings.support.contactUs.title'),
    subTitle: translate('settings.support.contactUs.description'),
    onPress: onPressContactUs,
  },
];

function SupportContainer({ navigation }: ScreenProps) {
  const dispatch = useAppDispatch();
  const items = getSupportItems({
    language: useAppSelector(getCurrentLanguage),
    onPressTutorial: () => {
      dispatch(resetTutorial());
      alert(translate('settings.support.notice'), translate('settings.support.tutorialResetted'));
    },
    onPressContactUs: () => moves.navigateToMyOrvelContactUs(navigation),
  });
  return <SupportListBlock items={items} />;
}

export const MyOrvelSupport = ({ navigation }: ScreenProps) => (
  <SettingsPage
    title={translate('settings.support.title')}
    onBack={() => moves.navigateBackwards(navigation)}
  >
    <SupportContainer navigation={navigation} />
  </SettingsPage>
);
