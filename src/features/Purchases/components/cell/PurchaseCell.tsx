import { memo } from 'react';
import type { OrderPaymentStatus, PurchaseTabID, Receivable } from '@/features/Sales/records/orders';
import type { Instant } from '@/utils/dates/date';
import { TicketFrame } from '../TicketInSight';
import { CellCard, cellContent } from './CellCard';
import { Pass, showsNoTickets } from './Pass';
import { PassTickets } from './PassTickets';
import { Ticket } from './Ticket';
import { useCellContent } from './useCellContent';

export type PurchaseCellProps = {
  receivable: Receivable;
  activeTab: PurchaseTabID;
  paymentStatus?: OrderPaymentStatus;
  /** Then the money comes back: its order has failed. */
  isPaidInVain?: boolean;
  /** When it was ordered here, by the phone's clock; else its own issuing time counts. */
  orderedAt?: Instant;
  rebuyTicket?: () => void;
  continuePayment?: () => void;
  cancelPayment?: () => void;
  contactSupport?: (wantsRefundForm?: boolean) => void;
  navigateToActivatePassTicket?: () => void;
  /** Then it has neither a frame nor a title of its own. */
  isFromExpandableList?: boolean;
};

/** A bought product, with all that can be done with it. */
export const PurchaseCell = memo((props: PurchaseCellProps) => {
  const { receivable, activeTab, isFromExpandableList, rebuyTicket, contactSupport } = props;
  const content = useCellContent(props);

  const drawTicket = (ticket: Receivable) => (
    <PurchaseCell
      receivable={ticket}
      activeTab={activeTab}
      paymentStatus="SUCCESS"
      rebuyTicket={rebuyTicket}
      contactSupport={contactSupport}
      isFromExpandableList={activeTab === 'EXPIRED'}
    />
  );

  const parts =
    receivable.type === 'PASS' ? (
      <>
        <Pass {...content} contactSupport={contactSupport} />
        {showsNoTickets(content) ? null : <PassTickets {...content} drawTicket={drawTicket} />}
      </>
    ) : (
      <Ticket {...content} />
    );
  // The rides and days on a pass stand within its frame.
  return isFromExpandableList || receivable.type === 'PASS_TICKET' ? (
    <TicketFrame id={receivable.id} style={cellContent}>
      {parts}
    </TicketFrame>
  ) : (
    <CellCard>{parts}</CellCard>
  );
});
