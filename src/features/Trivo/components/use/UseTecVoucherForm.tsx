import { Pressable, StyleSheet, View } from 'react-native';
import { fonts, H14, H15, Icon, IconKeys, spacing, useTheme } from '@/designSystem';
import { ClearButton } from '@/designSystem/inputs/ClearButton';
import { partOfOne, readAsOne } from '@/designSystem/selection/readAsOne';
import type { TecStop } from '@/features/Sales/records/products';
import { translate } from '@/i18n/translate';
import { TravelDayRow } from './TravelDayRow';
import { type FormProps, UseVoucherForm } from './UseVoucherForm';

/** Asks from which day the partner's product is to hold, and between which two stops. */
export function UseTecVoucherForm(props: FormProps) {
  const { offer, departure, arrival, chooseStop, clearStop } = props.use;
  const productName = offer.product.name.toUpperCase();
  return (
    <UseVoucherForm {...props}>
      <TravelDayRow title={translate('tickets.startDate')} use={props.use} />
      <H15 fontFamily={fonts.book} color={useTheme().colors.text_01} maxFontSizeMultiplier={1.9}>
        {translate('voucher.claimVoucher.useVoucher.tecDescription', { productName })}
      </H15>
      <View>
        <StopField
          title={translate('voucher.claimVoucher.useVoucher.departureStation')}
          stop={departure}
          clearAction="clearDeparture"
          onPress={() => chooseStop('TEC_DEPARTURE')}
          onClear={() => clearStop('TEC_DEPARTURE')}
        />
        <StopField
          title={translate('voucher.claimVoucher.useVoucher.arrivalStation')}
          stop={arrival}
          clearAction="clearArrival"
          onPress={() => chooseStop('TEC_ARRIVAL')}
          onClear={() => clearStop('TEC_ARRIVAL')}
        />
      </View>
    </UseVoucherForm>
  );
}

type StopFieldProps = {
  title: string;
  stop?: TecStop;
  clearAction: string;
  onPress: () => void;
  onClear: () => void;
};

function StopField({ title, stop, clearAction, onPress, onClear }: StopFieldProps) {
  const { text_01, text_02, text_03, cell_separator_01 } = useTheme().colors;
  const label = [title, stop?.name].filter(Boolean).join(' ');
  const actions = [
    { name: 'activate', act: onPress },
    ...(stop ? [{ name: clearAction, label: translate('global.buttons.clear'), act: onClear }] : []),
  ];
  return (
    <View
      style={[styles.field, { borderBottomColor: cell_separator_01 }]}
      {...readAsOne({ accessibilityLabel: label, accessibilityRole: 'button' }, actions)}
    >
      <Pressable role="button" aria-label={label} onPress={onPress} style={styles.choice} {...partOfOne}>
        <View style={styles.texts}>
          <H14 fontFamily={fonts.book} color={text_02}>
            {title}
          </H14>
          {stop && (
            <H15 fontFamily={fonts.medium} color={text_01}>
              {stop.name}
            </H15>
          )}
        </View>
        {!stop && <Icon name={IconKeys.ARROW_RIGHT} size={12} color={text_03} flat />}
      </Pressable>
      {stop && <ClearButton outlineColor={text_01} onPress={onClear} />}
    </View>
  );
}

const styles = StyleSheet.create({
  field: { flexDirection: 'row', alignItems: 'center', borderBottomWidth: StyleSheet.hairlineWidth },
  choice: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 48,
    paddingVertical: spacing['spacing-03'],
  },
  texts: { flex: 1 },
});
