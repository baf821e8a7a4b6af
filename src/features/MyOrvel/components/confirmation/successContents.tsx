/*
 * Fills ConfirmationTemplate with the picture and words for each success: a changed password,
 * saved details, a mail to reset the password and a mail to activate the account. The components
 * keep no state; addresses and callbacks come in as props and are handed on. The two activation
 * contents share ActivationMailSent and differ in their title and last sentence.
 */
import type { LanguageCode } from '@/i18n/languages';
import { translate } from '@/i18n/translate';
import { ConfirmationTemplate } from './ConfirmationTemplate';
import { ContactSupportText } from './ContactSupportText';
import { DidNotReceiveActivationMailText } from './DidNotReceiveActivationMailText';
import { accountActivation, passwordconfirmation, signupcomplete } from './pictures';

type Mailed = {
  /** The address to which the mail went, where it is still known. */
  email: string | null;
  /**
   * Becomes the action of the template's button.
   */
  onOpenInbox: () => void;
};
type ActivationMailed = Mailed & { onPressResendMail: () => void };

/**
 * Gives no button text or action, so the picture and the words are the whole content.
 */
export const PasswordChangeSuccessContent = () => (
  <ConfirmationTemplate
    image={passwordconfirmation}
    title={translate('myorvel.account.genericConfirmTitle')}
    body={translate('myorvel.account.passwordEditSuccess')}
  />
);

export const InfoSaveSuccessContent = () => (
  <ConfirmationTemplate
    image={accountActivation}
    title={translate('myorvel.account.genericConfirmTitle')}
    body={translate('myorvel.account.infoSaveSuccess')}
  />
);

/**
 * With an address, the body is followed by the address on a new line, the end text right after it,
 * and the hint about spam on a further line. With null the template drops all three, and resetText
 * stands alone.
 */
export const PasswordResetSentContent = ({
  email,
  language,
  onOpenInbox,
}: Mailed & { language: LanguageCode }) => (
  <ConfirmationTemplate
    image={passwordconfirmation}
    title={translate('myorvel.account.resetSubTitle')}
    body={translate('myorvel.account.resetText')}
    bodyPersonalInfo={email}
    bodyPersonalInfoEnd={translate('myorvel.account.resetTextEnd')}
    bodyAfterPersonalInfo={translate('myorvel.account.resetSpam')}
    buttonText={translate('myorvel.account.goToInbox')}
    buttonAction={onOpenInbox}
    bottomBodyComponent={<ContactSupportText language={language} />}
  />
);

/**
 * The link to send the mail again goes to the bottom of the screen, outside the scrolling part, so
 * it stays in view however long the words are.
 */
const ActivationMailSent = (props: ActivationMailed & { title: string; lastSentence?: string }) => (
  <ConfirmationTemplate
    image={signupcomplete}
    title={props.title}
    body={translate('myorvel.account.sentActivationMail')}
    bodyPersonalInfo={props.email}
    bodyAfterPersonalInfo={props.lastSentence}
    buttonText={translate('myorvel.account.goToInbox')}
    buttonAction={props.onOpenInbox}
    bottomScreenComponent={<DidNotReceiveActivationMailText onPressResendMail={props.onPressResendMail} />}
  />
);

/**
 * The last sentence depends on the address: when `email` is null the template leaves it out too.
 */
export const ThanksForSignUpContent = (props: ActivationMailed) => (
  <ActivationMailSent
    {...props}
    title={translate('myorvel.account.thanksForSignUp')}
    lastSentence={translate('myorvel.account.activateAccount')}
  />
);

/**
 * Without a last sentence, nothing follows the address.
 */
export const ActivationEmailSentContent = (props: ActivationMailed) => (
  <ActivationMailSent {...props} title={translate('myorvel.account.resendActivationSuccessText')} />
);
