/*
 * Two dialogs for the purchase of a planned trip, each preceded by its own haptic signal. The
 * first is a question whose answer, 'buy' or 'usePass', is handed back to the caller; the second
 * only informs, and nothing is returned from it.
 */
import { AlertPromise } from '@/designSystem/alerts/AlertPromise';
import { alert } from '@/designSystem/overlays/alert';
import { translate } from '@/i18n/translate';
import { HapticEvents, triggerHaptic } from '@/services/haptics';

/** Asks a traveller whose pass covers a trip. */
export function askWhetherToUsePass() {
  triggerHaptic(HapticEvents.TRIP_SHOW_MODAL_MULTI_AVAILABLE);
  // It can be dismissed without a choice, so a caller cannot count on getting one of the two
  // values.
  return AlertPromise(
    translate('journey.multiAvailable.title'),
    translate('journey.multiAvailable.description'),
    [
      { text: translate('journey.multiAvailable.newPurchase'), value: 'buy' },
      { text: translate('journey.multiAvailable.useMulti'), value: 'usePass' },
    ],
    { cancelable: true },
  );
}

export function sayThatTripIsNotSold() {
  triggerHaptic(HapticEvents.TRIP_FAILED_TO_NAVIGATE_TO_PURCHASE);
  // Neither button has a handler, so the choice between them changes nothing here.
  const buttons = [{ text: translate('global.buttons.ok') }, { text: translate('global.buttons.cancel') }];
  alert(translate('purchases.notSold.title'), translate('purchases.notSold.description'), buttons, {
    cancelable: false,
  });
}
