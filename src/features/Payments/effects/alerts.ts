import { AlertPromise } from '@/designSystem/alerts/AlertPromise';
import { translate } from '@/i18n/translate';

type Notice =
  | 'payments.errors.paymentFailed'
  | 'payments.errors.paymentCancelled'
  | 'payments.errors.expiredPaymentMethods'
  | 'payments.continuePaymentErrorAlert'
  | 'purchases.cancelOrderAlert'
  | 'purchases.cancelOrderFailedAlert';

/** An alert with one button. It settles once it is closed. */
export const tell = (notice: Notice, { button = translate('global.buttons.ok'), cancelable = true } = {}) =>
  AlertPromise(
    translate(`${notice}.title`),
    translate(`${notice}.description`),
    [{ text: button, value: 'continue' }],
    { cancelable },
  );

/** Nobody could be asked. */
export const tellUnanswered = (isOffline: boolean) =>
  AlertPromise(
    translate(`global.errors.${isOffline ? 'connectionUnavailable' : 'undefined'}`),
    undefined,
    [],
    { cancelable: true },
  );

/** On the payment's own screens, and in a list of purchases. */
const cancellingChoices = {
  whileWaiting: {
    yes: 'payments.merchantWebView.cancelAlert.btnCancelPayment',
    no: 'payments.merchantWebView.cancelAlert.btnKeepWaiting',
  },
  later: { yes: 'global.buttons.yes', no: 'global.buttons.cancel' },
} as const;

/** Escape and a press beside the question are a no. */
export async function askToCancelPayment(
  occasion: keyof typeof cancellingChoices = 'whileWaiting',
): Promise<boolean> {
  const { yes, no } = cancellingChoices[occasion];
  const answer = await AlertPromise(
    translate('payments.merchantWebView.cancelAlert.title'),
    translate('payments.merchantWebView.cancelAlert.description'),
    [
      { text: translate(yes), value: 'continue' },
      { text: translate(no), value: 'cancel' },
    ],
    { cancelable: true },
  );
  return answer === 'continue';
}
