import type { LanguageCode } from '@/i18n/languages';
import { translate } from '@/i18n/translate';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { Events } from '@/services/analytics/events';
import { getCurrentLanguage } from '@/store/app/selectors';
import { useAppSelector } from '@/store/hooks';
import { type ContactSection, ContactUsListItem } from '../../components/help/ContactUsListItem';
import { SettingsPage } from '../../components/settings/SettingsPage';
import { Phones } from '../../effects/links/phones';
import { languageSelectionAlert, SocialMedia, SocialMediaLinks } from '../../effects/links/socialMedia';
import { Links } from '../../effects/links/website';
import { reported } from '../../effects/reported';
import { MyOrvelNavigationActions as moves } from '../../hooks/navigation';

const channels = [
  { medium: SocialMedia.TWITTER, text: 'settings.socialMedia.twitter', event: Events.MyOrvelTwitter },
  { medium: SocialMedia.FACEBOOK, text: 'settings.socialMedia.facebook', event: Events.MyOrvelFacebook },
  { medium: SocialMedia.WHATSAPP, text: 'settings.socialMedia.whatsapp', event: Events.MyOrvelWhatsApp },
] as const;

const openChannel = (medium: SocialMedia, language: LanguageCode) =>
  languageSelectionAlert(
    language,
    (chosen) => SocialMediaLinks.openSocialMedia(medium, chosen),
    true,
    medium,
  );

function ContactUsListBlock({ language }: { language: LanguageCode }) {
  const channelPresses = channels.map(({ medium, event }) =>
    reported(event, () => openChannel(medium, language)),
  );
  const sections: ContactSection[] = [
    {
      type: 'socialMedia',
      title: translate('settings.socialMedia.title'),
      subTitle: translate('settings.socialMedia.description'),
      value: channels.map(({ text }) => translate(text)),
      onPress: (line) => channelPresses[line]?.(),
    },
    {
      type: 'website',
      title: translate('settings.website'),
      subTitle: translate('settings.websiteDescription'),
      value: [translate('settings.websiteValue')],
      onPress: reported(Events.MyOrvelWebsite, () => Links.openWebsite(language)),
    },
    {
      type: 'customerService',
      title: translate('settings.support.customerService.title'),
      subTitle: translate('settings.support.customerService.description'),
      value: [translate('settings.support.customerService.visiblePhoneNumber')],
      onPress: reported(Events.MyOrvelContactCenter, Phones.contactCustomerSupport),
    },
    {
      type: 'vigilo',
      title: translate('settings.support.vigilo'),
      subTitle: translate('settings.support.vigiloDescription'),
      value: [translate('settings.support.vigiloValue')],
      onPress: reported(Events.MyOrvelVigilo, Phones.contactVigilo),
    },
  ];
  return sections.map((section) => <ContactUsListItem key={section.type} {...section} />);
}

const ContactUsContainer = () => <ContactUsListBlock language={useAppSelector(getCurrentLanguage)} />;

export const MyOrvelContactUs = ({ navigation }: ScreenProps) => (
  <SettingsPage
    title={translate('settings.support.contactUs.title')}
    onBack={() => moves.navigateBackwards(navigation)}
  >
    <ContactUsContainer />
  </SettingsPage>
);
