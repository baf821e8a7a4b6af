import { View } from 'react-native';
import { spacing, useTheme } from '@/designSystem';
import { openLink } from '@/designSystem/alerts/openLink';
import { translate } from '@/i18n/translate';
import { periodLabel, periodText } from '../../rules/offerTexts';
import { VoucherRow } from '../voucher/VoucherRow';
import { CardLink } from './CardLink';
import { FoldToggle } from './FoldToggle';

type Props = {
  open: boolean;
  toggleOpen: () => void;
  /** "YYYY-MM-DD" */
  dateFrom?: string;
  dateTo?: string;
  isUnlimited: boolean;
  issuer?: string;
  voucherCode: string;
  description?: string;
  productName: string;
  productLink?: string;
};

/** Who gives an offer and under which terms, folded away until it is asked for. */
export function VoucherOfferDetails({ open, toggleOpen, dateFrom, dateTo, isUnlimited, ...props }: Props) {
  const { issuer, voucherCode, description, productName, productLink } = props;
  const { operation_text_01: color } = useTheme().colors;
  const end = isUnlimited ? undefined : dateTo;
  const rows = [
    [translate('voucher.claimVoucher.issuedBy'), issuer],
    [translate('voucher.claimVoucher.voucherCode'), voucherCode],
    [periodLabel(end), periodText(dateFrom, end)],
    [translate('voucher.claimVoucher.description'), description],
  ] as const;

  return (
    <View>
      <FoldToggle
        text={translate('voucher.claimVoucher.moreDetails')}
        isExpanded={open}
        onPress={toggleOpen}
      />
      {open && (
        <View style={{ gap: spacing['spacing-04'] }}>
          {rows.map(([title, text]) => (
            <VoucherRow key={title} title={title} text={text} color={color} />
          ))}
          {productLink ? (
            <CardLink
              text={translate('voucher.claimVoucher.aboutProduct', { productName })}
              onPress={() => openLink(productLink)}
            />
          ) : null}
        </View>
      )}
    </View>
  );
}
