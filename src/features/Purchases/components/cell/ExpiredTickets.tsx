import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { spacing } from '@/designSystem';
import { DotsSeparatorRow } from '../DotsSeparatorRow';
import { ExpiredTicketsToggle } from './ExpiredTicketsToggle';
import { TicketList, type TicketListProps } from './TicketList';

/** Tickets behind a button that opens them. */
export function ExpiredTickets({ isDottedLine, ...list }: TicketListProps & { isDottedLine?: boolean }) {
  const [isOpen, setOpen] = useState(false);
  return (
    <View>
      <ExpiredTicketsToggle
        numberOfProducts={list.tickets.length}
        open={isOpen}
        isDottedLine={isDottedLine}
        toggleOpen={setOpen}
      />
      {isOpen ? <TicketList {...list} Separator={DottedGap} /> : null}
    </View>
  );
}

const DottedGap = () => <DotsSeparatorRow containerStyle={styles.gap} />;

const styles = StyleSheet.create({ gap: { marginVertical: spacing['spacing-05'] } });
