import { useEffect } from 'react';
import { ColoredPage } from '@/designSystem/headers/ClosablePage';
import { HapticEvents, triggerHaptic } from '@/services/haptics';
import { useAppSelector } from '@/store/hooks';
import { useRedemption, type WaysOut } from '../../hooks/useRedemption';
import { useVoucherLookUp } from '../../hooks/useVoucherLookUp';
import { getExchangeVoucher, getTrivoVoucher } from '../../state/selectors';
import { ExchangeVoucherOverview } from './ExchangeVoucherOverview';
import { TrivoVoucherOverview } from './TrivoVoucherOverview';

type Props = WaysOut & {
  /** Without one it shows the voucher last looked up. */
  voucherCode?: string;
  /** Adds a zone-subscription voucher to the account. */
  onClaim: () => void;
};

/** What a voucher holds, and the way to redeem it. */
export function VoucherOverviewContainer({ voucherCode, onClaim, ...waysOut }: Props) {
  const { leave, ...redemption } = useRedemption(waysOut);
  useVoucherLookUp(voucherCode, leave);
  const exchangeVoucher = useAppSelector(getExchangeVoucher);
  const trivoVoucher = useAppSelector(getTrivoVoucher);

  const exchangeId = exchangeVoucher?.id;
  useEffect(() => {
    if (exchangeId) triggerHaptic(HapticEvents.VOUCHER_FETCHED);
  }, [exchangeId]);

  return (
    <ColoredPage onClose={redemption.cancelRedeem}>
      {trivoVoucher ? (
        <TrivoVoucherOverview
          voucher={trivoVoucher}
          claim={redemption.whenSignedIn(onClaim)}
          cancelRedeem={redemption.cancelRedeem}
        />
      ) : (
        // The terms are accepted for one voucher.
        <ExchangeVoucherOverview key={exchangeId} voucher={exchangeVoucher} {...redemption} />
      )}
    </ColoredPage>
  );
}
