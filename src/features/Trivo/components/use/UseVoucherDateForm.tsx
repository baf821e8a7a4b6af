import { fonts, H15, useTheme } from '@/designSystem';
import { translate } from '@/i18n/translate';
import { TravelDayRow } from './TravelDayRow';
import { type FormProps, UseVoucherForm } from './UseVoucherForm';

/** Asks from which day a product is to hold. */
export function UseVoucherDateForm(props: FormProps) {
  const { offer } = props.use;
  return (
    <UseVoucherForm {...props}>
      <H15 fontFamily={fonts.book} color={useTheme().colors.text_01} maxFontSizeMultiplier={1.9}>
        {translate('voucher.claimVoucher.useVoucher.desc', { productName: offer.product.name.toUpperCase() })}
      </H15>
      <TravelDayRow title={translate('voucher.claimVoucher.useVoucher.date')} use={props.use} />
    </UseVoucherForm>
  );
}
