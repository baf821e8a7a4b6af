/*
 * Builds one sentence from translated pieces, with links to Facebook, WhatsApp and the telephone
 * inside it. The functions behind the links come from supportLinks for the given language.
 */
import type { TextStyle } from 'react-native';
import { fonts, H14, useTheme } from '@/designSystem';
import type { LanguageCode } from '@/i18n/languages';
import { translate } from '@/i18n/translate';
import { supportLinks } from '../../hooks/supportLinks';
import { InlineLink } from '../InlineLink';

type ContactSupportTextProps = { language: LanguageCode; textAlign?: TextStyle['textAlign'] };

/** One sentence with the ways to reach somebody who helps. */
export function ContactSupportText({ language, textAlign = 'center' }: ContactSupportTextProps) {
  const { openFacebook, openWhatsApp, call } = supportLinks(language);
  // Spaces and the comma are written as strings because JSX drops whitespace that contains a line
  // break. Without them the words would run into the links.
  return (
    <H14 style={{ textAlign }} fontFamily={fonts.book} color={useTheme().colors.text_02}>
      {`${translate('myorvel.account.forgotEmail')}  `}
      <InlineLink onPress={openFacebook}>{translate('settings.socialMedia.facebookShort')}</InlineLink>
      {', '}
      <InlineLink onPress={openWhatsApp}>{translate('settings.socialMedia.whatsappShort')}</InlineLink>
      {` ${translate('myorvel.account.orBy')} `}
      <InlineLink onPress={call}>{translate('global.telephone')}</InlineLink>.
    </H14>
  );
}
