import { useState } from 'react';
import { BottomPanel } from '@/designSystem/panels/BottomPanel';
import { initCheckout } from '@/features/BuyTicket/state/actions';
import {
  clearCurrentQuote,
  resetTecProductProps,
  resetTecStations,
} from '@/features/Purchases/state/purchases/voucherActions';
import type { TecStopType, TrivoOffer, TrivoVoucherRecord } from '@/features/Sales/records/vouchers';
import { translate } from '@/i18n/translate';
import { isScreenReaderEnabled } from '@/store/app/selectors';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { useVoucherUse } from '../../hooks/useVoucherUse';
import { UseTecVoucherForm } from './UseTecVoucherForm';
import { UseVoucherDateForm } from './UseVoucherDateForm';
import type { FormProps } from './UseVoucherForm';
import { UseVoucherSuccess } from './UseVoucherSuccess';

type Props = {
  offer: TrivoOffer;
  voucher: TrivoVoucherRecord;
  isOpen: boolean;
  navigateToLocations: (end: TecStopType) => void;
};

/** Where an offer is priced for a day and put into the basket. */
export function UseVoucherPanel({ offer, voucher, isOpen, navigateToLocations }: Props) {
  const dispatch = useAppDispatch();
  const [isAdded, setAdded] = useState(false);
  const use = useVoucherUse({ offer, voucher, isAsking: isOpen && !isAdded, navigateToLocations });
  const isScreenReaderOn = useAppSelector(isScreenReaderEnabled);

  const close = () => {
    dispatch(resetTecProductProps());
    dispatch(clearCurrentQuote());
  };
  const title = use.needsStops ? offer.product.name : translate('voucher.claimVoucher.useVoucher.title');
  const leave = () => {
    // The panel says so once more when it has gone, perhaps to choose stops.
    if (!isOpen) return;
    dispatch(resetTecStations());
    close();
  };
  return (
    <BottomPanel
      isVisible={isOpen}
      headerText={isAdded && !isScreenReaderOn ? undefined : title}
      accessibilityLabel={title}
      onClose={leave}
    >
      {isAdded ? (
        <UseVoucherSuccess
          onViewBasket={() => {
            close();
            dispatch(initCheckout());
          }}
          onClose={leave}
        />
      ) : (
        <UseVoucherPanelContent
          use={use}
          onSave={() => {
            use.addToBasket();
            setAdded(true);
          }}
          onClose={leave}
        />
      )}
    </BottomPanel>
  );
}

const UseVoucherPanelContent = (props: FormProps) =>
  props.use.needsStops ? <UseTecVoucherForm {...props} /> : <UseVoucherDateForm {...props} />;
