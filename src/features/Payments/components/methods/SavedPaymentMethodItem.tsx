import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import {
  DotsIcon,
  fonts,
  H17,
  RadioButtonIcon,
  SlideDownPanel,
  SlideDownPanelDeleteSection,
  spacing,
  useTheme,
} from '@/designSystem';
import { onKeys } from '@/designSystem/inputs/onKeys';
import { translate } from '@/i18n/translate';
import { fontMultiplierIsBelowThreshold } from '@/services/accessibility';
import type { SelectedPaymentMethod } from '../../records';
import { shownCardNumber } from '../../rules/methodLists';
import { ProductLogo } from '../ProductLogo';

type SavedPaymentMethodItemProps = {
  item: Required<SelectedPaymentMethod>;
  isSelected: boolean;
  onPress: () => void;
  /** "Delete", among its options. */
  onPressActionItem: () => void;
};

export function SavedPaymentMethodItem({
  item: { savedPaymentMethod, paymentProduct },
  isSelected,
  onPress,
  onPressActionItem,
}: SavedPaymentMethodItemProps) {
  const { text_01, disabled_01, cell_separator_01 } = useTheme().colors;
  const [areOptionsOpen, setOptionsOpen] = useState(false);
  const { label: productName, logo } = paymentProduct.displayHints;
  const ownName = savedPaymentMethod.name || shownCardNumber(savedPaymentMethod);
  // A card is known by its last digits: neither large texts nor the ear have room for a dozen stars.
  const shortName = ownName?.replace(/\*{5,}/, '****');
  const isRoomy = fontMultiplierIsBelowThreshold(1.2);
  // To the eye, the logo tells the product.
  const spoken = shortName ? `${productName}, ${shortName}` : productName;

  const remove = () => {
    onPressActionItem();
    setOptionsOpen(false);
  };

  return (
    <View style={[styles.row, { borderBottomColor: cell_separator_01 }]}>
      <Pressable
        style={({ pressed }) => [styles.choice, pressed && { backgroundColor: disabled_01 }]}
        onPress={onPress}
        {...onKeys({ ' ': onPress })}
        accessibilityRole="radio"
        accessibilityLabel={spoken}
        aria-checked={isSelected}
      >
        <RadioButtonIcon isChecked={isSelected} circleIcon />
        <ProductLogo uri={logo} size={36} />
        <H17
          style={styles.label}
          fontFamily={fonts.book}
          color={text_01}
          numberOfLines={isRoomy ? 1 : undefined}
          ellipsizeMode="head"
        >
          {(isRoomy ? ownName : shortName) || productName}
        </H17>
      </Pressable>
      <Pressable
        style={styles.options}
        onPress={() => setOptionsOpen(true)}
        accessibilityRole="button"
        accessibilityLabel={translate('payments.accessibility.options')}
        accessibilityHint={spoken}
      >
        <DotsIcon />
      </Pressable>
      <SlideDownPanel
        visible={areOptionsOpen}
        headerText={productName}
        modalOnRequestClose={() => setOptionsOpen(false)}
        slider={
          <SlideDownPanelDeleteSection deleteText={translate('settings.delete')} onDeletePress={remove} />
        }
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', borderBottomWidth: 1 },
  choice: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing['spacing-04'],
    paddingLeft: spacing['spacing-05'],
    paddingVertical: spacing['spacing-04'],
  },
  label: { flex: 1 },
  options: { width: 48, justifyContent: 'center' },
});
