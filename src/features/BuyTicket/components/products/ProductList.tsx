import { Pressable, StyleSheet, View } from 'react-native';
import { fonts, H15, Icon, IconKeys, Spinner, spacing, useTheme } from '@/designSystem';
import { onKeys } from '@/designSystem/inputs/onKeys';
import type { BasketItem, ProductTab, Quote } from '@/features/Sales/records/products';
import { translate } from '@/i18n/translate';
import { getProductAmount } from '../../rules/basket';
import { QuoteItem } from '../quote/QuoteItem';
import { type ListOfQuotes, QuoteList } from './QuoteList';

type Props = ListOfQuotes<Quote> & {
  tab: ProductTab;
  basket: readonly BasketItem[];
  changeItemAmountInBasket: (quote: Quote, amount: number) => void;
  showFetchMore: boolean;
  isFetchingMore: boolean;
  fetchMore: () => void;
};

const FetchMoreLoader = () => (
  <View style={styles.footer}>
    <Spinner size="small" />
  </View>
);

function FetchMoreLink({ tab, onPress }: { tab: ProductTab; onPress: () => void }) {
  const { primary_01 } = useTheme().colors;
  const text = translate(tab === 'TICKETS' ? 'purchases.fetchMoreTickets' : 'purchases.fetchMorePasses');
  return (
    <Pressable
      style={({ pressed }) => [styles.footer, pressed && styles.pressed]}
      onPress={onPress}
      {...onKeys({ Enter: onPress })}
      role="link"
      aria-label={translate('purchases.accessibility.ticketFetchMore') + text}
    >
      <Icon name={IconKeys.ARROW_DOWN} size={13} color={primary_01} flat />
      <H15 fontFamily={fonts.medium} color={primary_01} style={styles.text}>
        {text}
      </H15>
    </Pressable>
  );
}

/** The tickets or the passes on offer, each with its number in the basket. */
export function ProductList(props: Props) {
  const { tab, basket, changeItemAmountInBasket, showFetchMore, isFetchingMore, fetchMore, ...list } = props;
  return (
    <QuoteList
      {...list}
      renderQuote={(quote) => (
        <QuoteItem
          quote={quote}
          amount={getProductAmount(basket, quote)}
          onAmountChange={changeItemAmountInBasket}
          tab={tab}
        />
      )}
      footer={
        <>
          {isFetchingMore && <FetchMoreLoader />}
          {showFetchMore && <FetchMoreLink tab={tab} onPress={fetchMore} />}
        </>
      }
    />
  );
}

const styles = StyleSheet.create({
  footer: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing['spacing-03'],
    padding: spacing['spacing-05'],
  },
  text: { flexShrink: 1 },
  pressed: { opacity: 0.6 },
});
