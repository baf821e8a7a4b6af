import { View } from 'react-native';
import { spacing } from '@/designSystem';
import { orderPurchases } from '../../rules/listOrder';
import { filterPassTicketsForPass } from '../../rules/lists';
import { ExpiredTickets } from './ExpiredTickets';
import { TicketList, type TicketListProps } from './TicketList';
import type { CellContent } from './useCellContent';

type Props = CellContent & Pick<TicketListProps, 'drawTicket'>;

/** The rides or days on a pass. */
export function PassTickets({ receivable: pass, activeTab, now, drawTicket }: Props) {
  const tickets = orderPurchases(activeTab, filterPassTicketsForPass(activeTab, pass, now), now);
  if (tickets.length === 0) return null;
  return activeTab === 'EXPIRED' ? (
    <ExpiredTickets tickets={tickets} drawTicket={drawTicket} isDottedLine />
  ) : (
    <TicketList tickets={tickets} drawTicket={drawTicket} Separator={Gap} />
  );
}

const Gap = () => <View style={{ height: spacing['spacing-07'] }} />;
