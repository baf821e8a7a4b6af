import { fonts, H15, useTheme } from '@/designSystem';
import { getReceivables } from '@/features/Purchases/state/purchases/selectors';
import { translate } from '@/i18n/translate';
import { useAppSelector } from '@/store/hooks';
import { useVouchersDates } from '../../hooks/subscriptions';
import { isTrivo } from '../../rules/isTrivo';
import { isAlreadyUsedPTO } from '../../rules/takenDays';
import { getTrivoVoucherBasket } from '../../state/selectors';
import { TravelDayRow } from './TravelDayRow';
import { type FormProps, UseVoucherForm } from './UseVoucherForm';

/** Asks from which day a product is to hold. A partner's needs the zone subscription on that day. */
export function UseVoucherDateForm(props: FormProps) {
  const { offer, day, setDay } = props.use;
  const isDayTaken = isAlreadyUsedPTO(
    day,
    offer,
    useAppSelector(getReceivables),
    useAppSelector(getTrivoVoucherBasket),
  );
  const subscribedDays = useVouchersDates();
  return (
    <UseVoucherForm {...props} isDayTaken={isDayTaken}>
      <H15 fontFamily={fonts.book} color={useTheme().colors.text_01} maxFontSizeMultiplier={1.9}>
        {translate('voucher.claimVoucher.useVoucher.desc', { productName: offer.product.name.toUpperCase() })}
      </H15>
      <TravelDayRow
        title={translate('voucher.claimVoucher.useVoucher.date')}
        offer={offer}
        day={day}
        enabledDays={isTrivo(offer.product.id) ? undefined : subscribedDays}
        onChange={setDay}
      />
    </UseVoucherForm>
  );
}
