/*
 * Shows one of three states in the same template: done with a button to log in, failed with its
 * message, or a spinner while neither is known. `confirmed` is tested first, so a message that
 * comes with it is not shown.
 */
import { fonts, H15, Spinner, useTheme } from '@/designSystem';
import { translate } from '@/i18n/translate';
import type { Confirmation } from '../../records';
import { ConfirmationTemplate } from './ConfirmationTemplate';
import { accountActivation } from './pictures';

/**
 * Without onLogIn the template leaves out the button, because it needs both a text and an action.
 */
type ConfirmEmailContentProps = Confirmation & { onLogIn?: () => void };

/** How the confirmation of an account stands: under way, failed or done. */
export function ConfirmEmailContent({ confirmed, message, onLogIn }: ConfirmEmailContentProps) {
  const { text_01 } = useTheme().colors;
  if (confirmed) {
    return (
      <ConfirmationTemplate
        image={accountActivation}
        title={translate('myorvel.account.confirmSubTitle')}
        body={translate('myorvel.account.confirmText')}
        buttonText={translate('myorvel.account.login')}
        buttonAction={onLogIn}
      />
    );
  }
  // A missing or empty message makes this falsy, and the spinner takes its place below.
  const failure = message && (
    <H15 style={{ textAlign: 'center' }} fontFamily={fonts.book} color={text_01}>
      {message}
    </H15>
  );
  return <ConfirmationTemplate image={accountActivation} bottomBodyComponent={failure || <Spinner />} />;
}
