import { AlertPromise } from '@/designSystem/alerts/AlertPromise';
import { translate } from '@/i18n/translate';

type Notice =
  | 'payments.errors.paymentFailed'
  | 'payments.errors.paymentCancelled'
  | 'payments.errors.expiredPaymentMethods'
  | 'payments.continuePaymentErrorAlert'
  | 'purchases.cancelOrderAlert'
  | 'purchases.cancelOrderFailedAlert'
  | 'purchases.cancelOrderUpdateFailedAlert';

/** An alert with one button. It settles once it is closed. */
export const tell = (notice: Notice, { button = translate('global.buttons.ok'), cancelable = true } = {}) =>
  AlertPromise(
    translate(`${notice}.title`),
    translate(`${notice}.description`),
    [{ text: button, value: 'continue' }],
    { cancelable },
  );

/** A press beside the question counts as a yes. */
export async function askToCancelPayment(): Promise<boolean> {
  const texts = 'payments.merchantWebView.cancelAlert';
  const answer = await AlertPromise(
    translate(`${texts}.title`),
    translate(`${texts}.description`),
    [
      { text: translate(`${texts}.btnCancelPayment`), value: 'continue' },
      { text: translate(`${texts}.btnKeepWaiting`), value: 'cancel' },
    ],
    { cancelable: true, continueOnDismiss: true },
  );
  return answer === 'continue';
}
