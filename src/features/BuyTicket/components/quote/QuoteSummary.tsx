import { type ImageSourcePropType, Pressable, StyleSheet, View } from 'react-native';
import { fonts, H14, H16, Icon, IconKeys, Stepper, spacing, useTheme } from '@/designSystem';
import { TouchArea } from '@/designSystem/inputs/TouchArea';
import { type NamedAction, partOfOne, readAsOne } from '@/designSystem/selection/readAsOne';
import type { Product, QuoteLabel } from '@/features/Sales/records/products';
import { translate } from '@/i18n/translate';
import { isScreenReaderEnabled } from '@/store/app/selectors';
import { useAppSelector } from '@/store/hooks';
import { spokenQuantity } from '../../rules/productTexts';
import { PriceAndTags } from './PriceAndTags';
import { TicketBadge } from './TicketBadge';

type Details = { isExpanded: boolean; toggle: () => void };

type Counter = { amount: number; most: number; addOne: () => void; removeOne: () => void };

/** What the stepper can do just now, as a screen reader's actions. */
export function counterActions({ amount, most, addOne, removeOne }: Counter): NamedAction[] {
  const add = { name: 'addOne', label: translate('purchases.accessibility.ticketCounterIncrement') };
  const remove = { name: 'removeOne', label: translate('purchases.accessibility.ticketCounterDecrement') };
  return [
    ...(amount < most ? [{ ...add, act: addOne }] : []),
    ...(amount > 0 ? [{ ...remove, act: removeOne }] : []),
  ];
}

type Props = {
  product: Product;
  icon: ImageSourcePropType;
  price: string;
  labels: readonly QuoteLabel[];
  /** Absent when there is nothing more to tell. */
  details?: Details;
  counter: Counter;
  isDisabled?: boolean;
  spoken: { label: string; hint: string; most: number; actions: NamedAction[] };
};

/** What every row of the product lists begins with: the product, its price and how many of it. */
export function QuoteSummary({ product, icon, price, labels, details, counter, isDisabled, spoken }: Props) {
  const { text_02 } = useTheme().colors;
  const amountText = translate('purchases.accessibility.ticketsAmount', { amount: counter.amount });
  const spokenStep = (step: 'Increment' | 'Decrement') => ({
    accessibilityLabel: translate(`purchases.accessibility.ticketCounter${step}`),
    accessibilityHint: spokenQuantity(counter.amount),
  });

  return (
    <View
      {...readAsOne(
        {
          accessibilityLabel: spoken.label,
          accessibilityHint: spoken.hint,
          accessibilityValue: { min: 0, max: spoken.most, now: counter.amount, text: amountText },
        },
        spoken.actions,
      )}
    >
      <View style={styles.row} {...partOfOne}>
        <TicketBadge icon={icon} />
        <View style={styles.texts}>
          <NameLine name={product.name} details={details} />
          {product.description ? (
            <H14 fontFamily={fonts.book} color={text_02}>
              {product.description}
            </H14>
          ) : null}
          <PriceAndTags price={price} labels={labels} />
        </View>
        <Stepper
          value={counter.amount}
          minValue={0}
          maxValue={counter.most}
          disabled={isDisabled}
          onIncrement={counter.addOne}
          onDecrement={counter.removeOne}
          a11y={{ increment: spokenStep('Increment'), decrement: spokenStep('Decrement') }}
        />
      </View>
    </View>
  );
}

function NameLine({ name, details }: { name: string; details?: Details }) {
  const { text_01, primary_01 } = useTheme().colors;
  const isScreenReaderOn = useAppSelector(isScreenReaderEnabled);
  const line = (
    <View style={styles.nameLine}>
      <H16 fontFamily={fonts.bold} color={text_01} style={styles.name}>
        {name}
      </H16>
      {details && (
        <Icon
          name={details.isExpanded ? IconKeys.ARROW_UP : IconKeys.ARROW_DOWN}
          size={12}
          color={primary_01}
          flat
        />
      )}
    </View>
  );
  if (!details || isScreenReaderOn) return line;
  return (
    <Pressable role="button" aria-expanded={details.isExpanded} onPress={details.toggle}>
      <TouchArea reach={12} />
      {line}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing['spacing-04'],
    paddingLeft: spacing['spacing-05'],
    paddingVertical: spacing['spacing-02'],
  },
  texts: { flex: 1, gap: spacing['spacing-01'], paddingVertical: spacing['spacing-03'] },
  nameLine: { flexDirection: 'row', alignItems: 'center', gap: spacing['spacing-03'] },
  name: { flexShrink: 1 },
});
