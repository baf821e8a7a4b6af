/*
 * Asks whether the activation mail is missing and ends in a link that calls onPressResendMail; the
 * sending itself is up to the caller.
 */
import { fonts, H14, useTheme } from '@/designSystem';
import { translate } from '@/i18n/translate';
import { InlineLink } from '../InlineLink';

/**
 * With a system text scale of 3 this text grows by 2 only.
 */
export const DidNotReceiveActivationMailText = ({ onPressResendMail }: { onPressResendMail: () => void }) => (
  // It does not scroll, so it leaves room for the rest.
  <H14
    style={{ textAlign: 'center' }}
    fontFamily={fonts.book}
    color={useTheme().colors.text_02}
    maxFontSizeMultiplier={2}
  >
    {translate('myorvel.account.noActivationEmail')}{' '}
    <InlineLink onPress={onPressResendMail}>{translate('myorvel.account.sendEmail')}</InlineLink>
  </H14>
);
