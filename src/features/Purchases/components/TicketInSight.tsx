import { createContext, type RefObject, useContext, useEffect, useMemo, useRef } from 'react';
import { FlatList, type FlatListProps, View, type ViewInstance, type ViewProps } from 'react-native';
import type { Receivable } from '@/features/Sales/records/orders';

const SoughtTicket = createContext<{ id?: string; frame?: RefObject<ViewInstance | null> }>({});

/** Around a ticket on a pass, to which the list can scroll. */
export function TicketFrame({ id, ...props }: ViewProps & { id: string }) {
  const sought = useContext(SoughtTicket);
  return <View {...props} ref={id === sought.id ? sought.frame : undefined} />;
}

export type SoughtTicketProps = {
  /** A ticket on a pass, to be brought into sight. */
  ticketId?: string;
  /** Forgets it: from there on the traveller scrolls. */
  onTicketShown?: () => void;
};

type Props<Row> = FlatListProps<Row> & SoughtTicketProps & { data: readonly Row[] };

/** Rows are drawn, and find their place, step by step. */
const STEP_MS = 50;
/** Whoever has turned to another screen is not awaited. */
const LONGEST_SEARCH_MS = 5000;

/** A list of products that can scroll to a ticket, however deep that lies in its pass. */
export function ProductList<Row extends Receivable | { receivables: Receivable[] }>({
  ticketId,
  onTicketShown,
  ...props
}: Props<Row>) {
  const list = useRef<FlatList<Row>>(null);
  const top = useRef<ViewInstance>(null);
  const frame = useRef<ViewInstance>(null);
  const index = props.data.findIndex(
    (row) => 'passTickets' in row && row.passTickets.some(({ id }) => id === ticketId),
  );

  useEffect(() => {
    if (index < 0) return undefined;
    let scrolledTo: number | undefined;
    const timer = setInterval(() => {
      // What is far away is not drawn.
      if (!frame.current) list.current?.scrollToIndex({ index, animated: false });
      let listY = 0;
      top.current?.measureInWindow((_, y) => {
        listY = y;
      });
      frame.current?.measureInWindow((_x, y, _width, height) => {
        // A browser gives nothing a place that is still under another screen.
        if (height === 0) return;
        const offset = Math.round(y - listY);
        if (offset === scrolledTo) onTicketShown?.();
        else list.current?.scrollToOffset({ offset, animated: false });
        scrolledTo = offset;
      });
    }, STEP_MS);
    const end = setTimeout(() => onTicketShown?.(), LONGEST_SEARCH_MS);
    return () => {
      clearInterval(timer);
      clearTimeout(end);
    };
  }, [index, onTicketShown]);

  return (
    <SoughtTicket value={useMemo(() => ({ id: ticketId, frame }), [ticketId])}>
      <FlatList
        {...props}
        ref={list}
        ListHeaderComponent={<View ref={top} />}
        onScrollToIndexFailed={({ averageItemLength }) =>
          list.current?.scrollToOffset({ offset: index * averageItemLength, animated: false })
        }
      />
    </SoughtTicket>
  );
}
