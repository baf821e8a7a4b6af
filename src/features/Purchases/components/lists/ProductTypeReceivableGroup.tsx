import { useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { spacing, useTheme } from '@/designSystem';
import { getTicketIcon } from '@/features/BuyTicket/rules/ticketIcon';
import type { PurchaseTabID } from '../../records';
import type { ProductGroup } from '../../rules/lists';
import { ExpiredTicketsToggle } from '../cell/ExpiredTicketsToggle';
import { PurchaseCellTitle } from '../cell/PurchaseCellTitle';
import { DotsSeparatorRow } from '../DotsSeparatorRow';
import { type PurchaseActions, PurchaseRow } from './PurchaseRow';

type Props = PurchaseActions & { activeTab: PurchaseTabID; productTypeItem: ProductGroup };

const Dots = () => <DotsSeparatorRow color={useTheme().colors.text_03} />;

/** The expired tickets of one product, behind a button that opens them. */
export function ProductTypeReceivableGroup({ productTypeItem, ...row }: Props) {
  const { product, receivables } = productTypeItem;
  const isCarPark = receivables[0]?.type === 'STALLO_TICKET';
  const { cell_background_ui_01 } = useTheme().colors;
  const [isOpen, setIsOpen] = useState(false);
  return (
    <View style={[styles.card, { backgroundColor: cell_background_ui_01 }]}>
      <PurchaseCellTitle
        title={product?.name ?? ''}
        iconImg={getTicketIcon(isCarPark ? 'STALLO_TICKET' : product?.id)}
        isActive={false}
      />
      <ExpiredTicketsToggle numberOfProducts={receivables.length} open={isOpen} toggleOpen={setIsOpen} />
      {isOpen && (
        <FlatList
          data={receivables}
          keyExtractor={({ id }) => id}
          renderItem={({ item }) => <PurchaseRow {...row} receivable={item} isFromExpandableList />}
          ItemSeparatorComponent={Dots}
          initialNumToRender={2}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    marginHorizontal: 20,
    marginTop: spacing['spacing-05'],
    padding: spacing['spacing-05'],
    gap: spacing['spacing-05'],
    borderRadius: 8,
  },
});
