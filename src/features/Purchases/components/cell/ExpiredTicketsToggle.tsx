import { StyleSheet, View } from 'react-native';
import { Button, fonts, H16, spacing, TintedImage, useTheme } from '@/designSystem';
import { translate } from '@/i18n/translate';
import { DotsSeparatorRow } from '../DotsSeparatorRow';

type Props = {
  numberOfProducts: number;
  open: boolean;
  /** Sets it off from what stands above. */
  isDottedLine?: boolean;
  toggleOpen: (open: boolean) => void;
};

export function ExpiredTicketsToggle({ numberOfProducts, open, isDottedLine, toggleOpen }: Props) {
  const { interactive_03, primary_01, text_03 } = useTheme().colors;
  return (
    <View style={styles.block}>
      {isDottedLine ? <DotsSeparatorRow color={text_03} /> : null}
      <Button type="tertiary" style={styles.button} onPress={() => toggleOpen(!open)} aria-expanded={open}>
        <H16 style={styles.label} fontFamily={fonts.bold} color={primary_01}>
          <H16 fontFamily={fonts.bold} color={interactive_03}>{`${numberOfProducts}  `}</H16>
          {translate('purchases.expiredTrips')}
        </H16>
        <TintedImage
          source={open ? require('@/assets/icons/arrow-up.png') : require('@/assets/icons/arrow-down.png')}
          size={12}
          color={primary_01}
        />
      </Button>
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: spacing['spacing-05'] },
  button: { flexDirection: 'row', gap: spacing['spacing-03'], marginBottom: 0 },
  label: { flexShrink: 1, textAlign: 'center' },
});
