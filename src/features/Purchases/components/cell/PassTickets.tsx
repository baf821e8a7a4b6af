import { type ReactElement, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { spacing } from '@/designSystem';
import type { Receivable } from '../../records';
import { orderPurchases } from '../../rules/listOrder';
import { filterPassTicketsForPass } from '../../rules/lists';
import { DotsSeparatorRow } from '../DotsSeparatorRow';
import { ExpiredTicketsToggle } from './ExpiredTicketsToggle';
import type { CellContent } from './useCellContent';

type Props = CellContent & { drawTicket: (ticket: Receivable) => ReactElement };

/** The rides or days on a pass. A pass can have hundreds: they are drawn as the list around it is scrolled. */
export function PassTickets({ receivable: pass, activeTab, now, drawTicket }: Props) {
  const [isOpen, setOpen] = useState(false);
  const tickets = orderPurchases(activeTab, filterPassTicketsForPass(activeTab, pass, now), now);
  if (tickets.length === 0) return null;

  const isExpired = activeTab === 'EXPIRED';
  return (
    <>
      {isExpired ? (
        <ExpiredTicketsToggle
          numberOfProducts={tickets.length}
          open={isOpen}
          toggleOpen={setOpen}
          isDottedLine
        />
      ) : null}
      {isOpen || !isExpired ? (
        <FlatList
          data={tickets}
          renderItem={({ item }) => drawTicket(item)}
          keyExtractor={({ id }) => id}
          ItemSeparatorComponent={isExpired ? DottedGap : Gap}
          style={isExpired ? undefined : styles.list}
          initialNumToRender={2}
          showsVerticalScrollIndicator={false}
        />
      ) : null}
    </>
  );
}

const Gap = () => <View style={styles.gap} />;
const DottedGap = () => <DotsSeparatorRow containerStyle={styles.dottedGap} />;

const styles = StyleSheet.create({
  list: { marginTop: spacing['spacing-05'] },
  gap: { height: spacing['spacing-07'] },
  dottedGap: { marginVertical: spacing['spacing-05'] },
});
