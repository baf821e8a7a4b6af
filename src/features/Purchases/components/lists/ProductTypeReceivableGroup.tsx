import { getTicketIcon } from '@/features/BuyTicket/rules/ticketIcon';
import type { PurchaseTabID } from '@/features/Sales/records/orders';
import type { ProductGroup } from '../../rules/lists';
import { CellCard } from '../cell/CellCard';
import { ExpiredTickets } from '../cell/ExpiredTickets';
import { PurchaseCellTitle } from '../cell/PurchaseCellTitle';
import { type PurchaseActions, PurchaseRow } from './PurchaseRow';

type Props = PurchaseActions & { activeTab: PurchaseTabID; productTypeItem: ProductGroup };

/** The expired tickets of one product, behind a button that opens them. */
export function ProductTypeReceivableGroup({ productTypeItem, ...row }: Props) {
  const { product, receivables } = productTypeItem;
  const isCarPark = receivables[0]?.type === 'STALLO_TICKET';
  return (
    <CellCard>
      <PurchaseCellTitle
        title={product?.name ?? ''}
        iconImg={getTicketIcon(isCarPark ? 'STALLO_TICKET' : product?.id)}
        isActive={false}
      />
      <ExpiredTickets
        tickets={receivables}
        drawTicket={(ticket) => <PurchaseRow {...row} receivable={ticket} isFromExpandableList />}
      />
    </CellCard>
  );
}
