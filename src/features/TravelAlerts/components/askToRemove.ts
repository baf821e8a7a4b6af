/*
 * Asks for confirmation before a removal: `onPress` hangs on the remove button alone, so
 * cancelling calls nothing back.
 */
import { alert } from '@/designSystem/overlays/alert';
import { translate } from '@/i18n/translate';

export const askToRemove = (to: string | undefined, onPress: () => void) =>
  alert(
    translate('travelAlerts.deleteTripTo', { to }),
    undefined,
    [
      { text: translate('touchTable.modalCancel'), style: 'cancel' },
      { text: translate('touchTable.modalRemove'), style: 'destructive', onPress },
    ],
    { cancelable: true },
  );
