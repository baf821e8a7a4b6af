import { AlertPromise } from '@/designSystem/alerts/AlertPromise';
import { translate } from '@/i18n/translate';
import { links } from '@/platform/links';

export const canOpenPaymentLink = (link: string): Promise<boolean> => links.canOpen(link).catch(() => false);

export const openPaymentLink = (link: string): Promise<boolean> =>
  links.open(link).then(
    () => true,
    () => false,
  );

/** Tells that the bank app is missing. There is no choice, so the answer is always no. */
export const showPaymentRedirectAlert = (): Promise<false> =>
  AlertPromise(
    translate('payments.paymentRedirectAlertTitle'),
    translate('payments.paymentRedirectAlertDescription'),
    [{ text: translate('global.buttons.ok'), style: 'cancel', value: 'cancel' }],
    { cancelable: false },
  ).then(() => false);
