import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { H12, spacing, useTheme } from '@/designSystem';
import { readAsOne } from '@/designSystem/selection/readAsOne';
import type { PurchaseUIState } from '@/features/Sales/records/orders';
import { translate } from '@/i18n/translate';
import { fontMultiplierIsBelowThreshold } from '@/services/accessibility';
import type { QRViewModel } from '../../rules/cell/models';
import { PurchaseCellClock } from './PurchaseCellClock';
import { PurchaseCellQRCode } from './PurchaseCellQRCode';

type HeaderProps = {
  purchaseQRVM: QRViewModel;
  referenceInfoText: readonly string[];
  purchaseUIState: PurchaseUIState;
  isActive: boolean;
  purchaseReferenceForQRImage?: string;
  containerStyle?: StyleProp<ViewStyle>;
};

/** The QR code, and beside it what else a conductor may ask for. */
export function PurchaseCellHeader(props: HeaderProps) {
  const { purchaseQRVM, referenceInfoText, purchaseUIState, isActive, containerStyle } = props;
  const showTimer = purchaseUIState === 'TICKET_READY' && isActive;
  // Large letters need the whole width.
  const isSideBySide = fontMultiplierIsBelowThreshold(1.5);
  return (
    <View style={[styles.header, isSideBySide && styles.row, containerStyle]}>
      <View style={[styles.code, isSideBySide && styles.half]}>
        <PurchaseCellQRCode
          viewModel={purchaseQRVM}
          showTimer={showTimer}
          purchaseReferenceForQRImage={props.purchaseReferenceForQRImage}
        />
      </View>
      <View style={[isSideBySide && styles.half, !showTimer && styles.centred]}>
        <PurchaseCellReferenceInfo textRows={referenceInfoText} isActive={isActive} showTimer={showTimer} />
      </View>
    </View>
  );
}

type ReferenceProps = { textRows: readonly string[]; isActive: boolean; showTimer: boolean };

function PurchaseCellReferenceInfo({ textRows, isActive, showTimer }: ReferenceProps) {
  const { text_01, text_03 } = useTheme().colors;
  const accessibilityLabel = [translate('purchases.accessibility.ticketInformation'), ...textRows].join(', ');
  return (
    <View style={styles.reference}>
      {showTimer ? <PurchaseCellClock /> : null}
      {textRows.length > 0 && (
        <View style={styles.lines} {...readAsOne({ accessibilityLabel, accessibilityRole: 'text' }, [])}>
          {textRows.map((line) => (
            <H12 key={line} color={isActive ? text_01 : text_03}>
              {line}
            </H12>
          ))}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  header: { gap: spacing['spacing-04'] },
  row: { flexDirection: 'row' },
  half: { flex: 1 },
  code: { alignItems: 'flex-start' },
  reference: { gap: spacing['spacing-04'] },
  centred: { justifyContent: 'center' },
  lines: { gap: spacing['spacing-02'] },
});
