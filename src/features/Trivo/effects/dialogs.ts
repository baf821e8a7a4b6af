import { type AlertButton, alert } from '@/designSystem/overlays/alert';
import { translate } from '@/i18n/translate';

/* What the voucher screens ask and tell. Only a button closes these dialogs. */

const onlyByButton = { cancelable: false };

const ask = (subject: 'cancelRedeem' | 'notSignedIn' | 'acceptTermsConditions', buttons: AlertButton[]) =>
  alert(
    translate(`voucher.${subject}.title`),
    translate(`voucher.${subject}.description`),
    buttons,
    onlyByButton,
  );

const ok = (onPress?: () => void): AlertButton => ({ text: translate('global.buttons.ok'), onPress });
const cancel = (): AlertButton => ({ text: translate('global.buttons.cancel'), style: 'cancel' });

/** Whether the voucher is to be left as it is. */
export const askToCancelRedeem = (leave: () => void): void => ask('cancelRedeem', [cancel(), ok(leave)]);

export const offerLogin = (logIn: () => void): void => ask('notSignedIn', [ok(logIn), cancel()]);

export const askForTerms = (): void => ask('acceptTermsConditions', [ok(), cancel()]);

export const tellLookUpFailure = (title: string, message: string, leave: () => void): void =>
  alert(title, message, [ok(leave)], onlyByButton);

/** To try again later, or with a newer app, would not help. */
export const tellNotExchangeable = (leave: () => void): void =>
  tellLookUpFailure(
    translate('voucher.notSupportedAlert.title'),
    translate('voucher.notExchangeable'),
    leave,
  );
