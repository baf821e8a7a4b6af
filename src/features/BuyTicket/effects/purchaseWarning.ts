import { alert } from '@/designSystem/overlays/alert';
import { translate } from '@/i18n/translate';
import { HapticEvents, triggerHaptic } from '@/services/haptics';

/** Asks whether the purchase is really to be given up. */
export function askBeforeLeaving(leave: () => void): void {
  triggerHaptic(HapticEvents.SALES_LEAVE_BUY_TICKET);
  alert(
    translate('tickets.purchaseWarning.title'),
    translate('tickets.purchaseWarning.body'),
    [
      { text: translate('tickets.purchaseWarning.cancel'), style: 'cancel' },
      { text: translate('tickets.purchaseWarning.ok'), onPress: leave },
    ],
    { cancelable: false },
  );
}

/** Asks before a change that reaches what is in the basket. */
export const askBeforeChanging = (title: string, message: string, change: () => void): void =>
  alert(
    title,
    message,
    [
      { text: translate('global.buttons.cancel') },
      { text: translate('purchases.continueModalButton'), style: 'cancel', onPress: change },
    ],
    { cancelable: true },
  );
