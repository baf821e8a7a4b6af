import { View } from 'react-native';
import { fonts, H16, spacing, useTheme } from '@/designSystem';
import { translate } from '@/i18n/translate';
import type { DateInput } from '@/utils/dates/date';
import { periodLabel, periodText } from '../../rules/offerTexts';

type Props = {
  issuedBy?: string;
  beneficiary?: string;
  dateFrom?: DateInput;
  /** Without one the voucher never ends. */
  dateTo?: DateInput;
};

/** Who gives a voucher to whom, and for how long. What is not known is left out. */
export function ClaimVoucherSummary({ issuedBy, beneficiary, dateFrom, dateTo }: Props) {
  const { operation_text_01 } = useTheme().colors;
  const lines = [
    [translate('voucher.claimVoucher.issuedBy'), issuedBy],
    [translate('voucher.claimVoucher.beneficiary'), beneficiary],
    [periodLabel(dateTo), periodText(dateFrom, dateTo)],
  ] as const;
  return (
    <View style={{ gap: spacing['spacing-03'] }}>
      {lines.map(([label, text]) =>
        text ? (
          <H16 key={label} fontFamily={fonts.book} color={operation_text_01}>
            <H16 fontFamily={fonts.bold} color={operation_text_01}>
              {label.trim()}
            </H16>{' '}
            {text}
          </H16>
        ) : null,
      )}
    </View>
  );
}
