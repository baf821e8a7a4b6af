import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { fonts, H16, RadioButtonIcon, spacing, TintedImage, useTheme } from '@/designSystem';
import { onKeys } from '@/designSystem/inputs/onKeys';
import type { TravelerCard } from '@/features/MyOrvel/records';
import { translate } from '@/i18n/translate';
import { namedInBrowser } from '@/services/accessibility';
import { byExpiry } from '../../rules/travelCards';

type Props = { buttonProps: readonly TravelerCard[]; onSelect: (cardNumber: string) => void };

/** Cards to choose one from. At first none is marked. */
export function KolvoCardList({ buttonProps: cards, onSelect }: Props) {
  const { text_01, primary_01, cell_separator_01 } = useTheme().colors;
  const [marked, setMarked] = useState<string>();
  const separated = { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: cell_separator_01 };

  return (
    <View {...namedInBrowser('radiogroup', translate('purchases.kolvo.card.kolvoCard'))}>
      {byExpiry(cards, Date.now()).map(({ cardNumber }, position) => {
        const select = () => {
          setMarked(cardNumber);
          onSelect(cardNumber);
        };
        return (
          <View key={cardNumber} style={[styles.row, position > 0 && separated]}>
            <TintedImage source={require('@/assets/app/splash-logo.png')} size={44} color={primary_01} />
            <H16
              fontFamily={fonts.book}
              color={text_01}
              style={styles.number}
              maxFontSizeMultiplier={1.5}
              aria-hidden
            >
              {cardNumber}
            </H16>
            <Pressable
              style={styles.control}
              onPress={select}
              {...onKeys({ ' ': select })}
              role="radio"
              aria-label={cardNumber}
              aria-checked={cardNumber === marked}
            >
              <RadioButtonIcon circleIcon isChecked={cardNumber === marked} />
            </Pressable>
          </View>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', marginLeft: spacing['spacing-05'] },
  number: { flex: 1, marginLeft: spacing['spacing-02'] },
  control: { width: 56, minHeight: 60, alignItems: 'center', justifyContent: 'center' },
});
