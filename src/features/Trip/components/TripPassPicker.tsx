import { usePurchase } from '@/features/BuyTicket/hooks/usePurchase';
import { useLastKnown } from '../hooks/useLastKnown';
import { PassPicker } from './PassPicker';

/** For every screen on which a trip can be bought: opens when several passes cover that trip. */
export function TripPassPicker() {
  const { passOffer, navigateToActivatePassTicket, closePassPicker } = usePurchase();
  // It slides away as it was.
  const shown = useLastKnown(passOffer ?? undefined);
  return (
    shown && (
      <PassPicker
        {...shown}
        visible={passOffer !== null}
        onSelect={navigateToActivatePassTicket}
        onClose={closePassPicker}
      />
    )
  );
}
