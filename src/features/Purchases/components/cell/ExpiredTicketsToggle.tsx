import { StyleSheet, View } from 'react-native';
import { spacing } from '@/designSystem';
import { translate } from '@/i18n/translate';
import { DotsSeparatorRow } from '../DotsSeparatorRow';
import { CountedToggle } from './CountedToggle';

type Props = {
  numberOfProducts: number;
  open: boolean;
  /** Sets it off from what stands above. */
  isDottedLine?: boolean;
  toggleOpen: (open: boolean) => void;
};

export const ExpiredTicketsToggle = ({ numberOfProducts, open, isDottedLine, toggleOpen }: Props) => (
  <View style={styles.block}>
    {isDottedLine ? <DotsSeparatorRow /> : null}
    <CountedToggle
      count={numberOfProducts}
      title={translate('purchases.expiredTrips')}
      isOpen={open}
      onPress={() => toggleOpen(!open)}
    />
  </View>
);

const styles = StyleSheet.create({ block: { gap: spacing['spacing-05'] } });
