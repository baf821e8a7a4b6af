import { ScrollView, StyleSheet, View } from 'react-native';
import { ErrorScreen, fonts, H17, Spinner, useTheme } from '@/designSystem';
import { Cell, CellArrow } from '@/features/MyOrvel/components/Cell';
import { translate } from '@/i18n/translate';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import type { PaymentProduct } from '../../records';
import { groupPaymentProducts } from '../../rules/methodLists';
import { initPayment } from '../../state/actions';
import { getPaymentProducts } from '../../state/methodSelectors';
import { isInitPaymentLoading } from '../../state/selectors';
import { ProductLogo } from '../ProductLogo';

/** The provider's ways to pay, with a band between the groups. */
export function PaymentProductList({ onSelect }: { onSelect: (product: PaymentProduct) => void }) {
  const dispatch = useAppDispatch();
  const backgroundColor = useTheme().colors.grouped_background_ui_01;
  const isLoading = useAppSelector(isInitPaymentLoading);
  const groups = groupPaymentProducts(useAppSelector(getPaymentProducts));
  if (groups.length === 0) {
    if (isLoading) return <Spinner />;
    return <ErrorScreen showRefetchButton onPress={() => dispatch(initPayment())} />;
  }
  return (
    <ScrollView style={{ backgroundColor }} contentContainerStyle={styles.list}>
      {groups.map(({ title, data }) => (
        <View key={title} style={styles.group}>
          {data.map((product, place) => (
            <PaymentProductItem
              key={product.id}
              id={product.id}
              name={product.displayHints.label}
              logoUrl={product.displayHints.logo}
              isFirst={place === 0}
              onPress={() => onSelect(product)}
            />
          ))}
        </View>
      ))}
    </ScrollView>
  );
}

type ItemProps = { id?: number; name: string; logoUrl?: string; isFirst: boolean; onPress: () => void };

function PaymentProductItem({ id, name, logoUrl, isFirst, onPress }: ItemProps) {
  const { text_01 } = useTheme().colors;
  if (!id) return null;
  return (
    <Cell
      isFirst={isFirst}
      onPress={onPress}
      accessibilityLabel={`${translate('payments.accessibility.paymentMethodItem')} ${name}`}
    >
      <ProductLogo uri={logoUrl} size={24} />
      <H17 style={styles.name} fontFamily={fonts.book} color={text_01}>
        {name}
      </H17>
      <CellArrow />
    </Cell>
  );
}

const styles = StyleSheet.create({
  list: { paddingBottom: 60 },
  group: { marginTop: 30 },
  name: { flex: 1 },
});
