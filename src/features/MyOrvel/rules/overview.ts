import type { ImageSourcePropType } from 'react-native';
import { isTrivoIndustrializationEnabled } from '@/config/settings';
import type { LanguageCode } from '@/i18n/languages';
import { translate, withColon } from '@/i18n/translate';

export type OverviewListItem = {
  type: string;
  title: string;
  hidden?: boolean;
  onPress: () => void;
  icon?: ImageSourcePropType;
  badge?: number;
  subtext?: string;
  accessibilityLabel?: string;
  accessibilityHint?: string;
};

type Menu = { numberOfUnreadMessage: number; canRedeemVouchers: boolean } & Record<
  'onPressPromotions' | 'onPressSettings' | 'onPressExchangeVoucher' | 'onPressSupport' | 'onPressAbout',
  () => void
>;

/** The menu of the account tab. */
export const getListItems = ({ numberOfUnreadMessage: unread, ...menu }: Menu): OverviewListItem[] => [
  {
    type: 'promotions',
    title: translate('settings.promotions.title'),
    onPress: menu.onPressPromotions,
    badge: unread,
    accessibilityHint:
      unread > 0 ? `${withColon(translate('settings.promotions.unread'))} ${unread}` : undefined,
  },
  { type: 'settings', title: translate('settings.settings'), onPress: menu.onPressSettings },
  {
    type: 'exchangeVoucher',
    title: translate('settings.redeemVoucher.title'),
    // The Purchases tab then has the vouchers.
    hidden: isTrivoIndustrializationEnabled() || !menu.canRedeemVouchers,
    onPress: menu.onPressExchangeVoucher,
  },
  { type: 'support', title: translate('settings.support.title'), onPress: menu.onPressSupport },
  { type: 'about', title: translate('settings.about.title'), onPress: menu.onPressAbout },
];

/** Half of a sentence, with the words that are a link. The pieces carry the blanks between them. */
export type HelpPart = { before?: string; link: string; after?: string };

/** "Reset your password or send activation email": each language needs other pieces for it. */
export function getSignInHelp(language: LanguageCode): Record<'password' | 'activation', HelpPart> {
  const endsWithVerb = language === 'nl' || language === 'de';
  const resend = language === 'de' ? '' : ` ${translate('myorvel.account.resend').toLowerCase()}`;
  // The line may break ahead of a link, but never after the French "l’".
  const [before, article = ''] = resend.split(/(?= \S+’$)/);
  const label = translate('myorvel.account.activationLabel');
  return {
    password: {
      link: translate('myorvel.account.reset'),
      after: ` ${translate('myorvel.account.yourPassword').toLowerCase()}`,
    },
    activation: {
      before,
      // A German noun keeps its capital.
      link: article + (language === 'de' ? label : label.toLowerCase()),
      after: endsWithVerb ? ` ${translate('myorvel.account.receive')}` : undefined,
    },
  };
}
