import type { ComponentType, ReactElement } from 'react';
import { FlatList } from 'react-native';
import { spacing } from '@/designSystem';
import { withinList } from '@/designSystem/status/withinList';
import type { Receivable } from '@/features/Sales/records/orders';

export type TicketListProps = {
  tickets: readonly Receivable[];
  drawTicket: (ticket: Receivable) => ReactElement;
};

/** There can be hundreds: they are drawn as the list around them is scrolled. */
export const TicketList = ({
  tickets,
  drawTicket,
  Separator,
}: TicketListProps & { Separator: ComponentType }) => (
  <FlatList
    {...withinList}
    style={{ marginTop: spacing['spacing-05'] }}
    data={tickets}
    renderItem={({ item }) => drawTicket(item)}
    keyExtractor={({ id }) => id}
    ItemSeparatorComponent={Separator}
    initialNumToRender={2}
    showsVerticalScrollIndicator={false}
  />
);
