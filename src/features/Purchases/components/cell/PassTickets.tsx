import type { ReactElement } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { spacing } from '@/designSystem';
import type { Receivable } from '../../records';
import { orderPurchases } from '../../rules/listOrder';
import { filterPassTicketsForPass } from '../../rules/lists';
import { ExpiredTickets } from './ExpiredTickets';
import type { CellContent } from './useCellContent';

type Props = CellContent & { drawTicket: (ticket: Receivable) => ReactElement };

/** The rides or days on a pass. */
export function PassTickets({ receivable: pass, activeTab, now, drawTicket }: Props) {
  const tickets = orderPurchases(activeTab, filterPassTicketsForPass(activeTab, pass, now), now);
  if (tickets.length === 0) return null;
  if (activeTab === 'EXPIRED')
    return <ExpiredTickets tickets={tickets} drawTicket={drawTicket} isDottedLine />;
  return (
    <FlatList
      style={styles.list}
      data={tickets}
      renderItem={({ item }) => drawTicket(item)}
      keyExtractor={({ id }) => id}
      ItemSeparatorComponent={Gap}
      initialNumToRender={2}
      showsVerticalScrollIndicator={false}
    />
  );
}

const Gap = () => <View style={styles.gap} />;

const styles = StyleSheet.create({
  list: { marginTop: spacing['spacing-05'] },
  gap: { height: spacing['spacing-07'] },
});
