import { type ReactElement, useState } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import { spacing } from '@/designSystem';
import type { Receivable } from '../../records';
import { DotsSeparatorRow } from '../DotsSeparatorRow';
import { ExpiredTicketsToggle } from './ExpiredTicketsToggle';

type Props = {
  tickets: readonly Receivable[];
  isDottedLine?: boolean;
  drawTicket: (ticket: Receivable) => ReactElement;
};

/** There can be hundreds: once they are opened, they are drawn as the list around them is scrolled. */
export function ExpiredTickets({ tickets, isDottedLine, drawTicket }: Props) {
  const [isOpen, setOpen] = useState(false);
  return (
    <View>
      <ExpiredTicketsToggle
        numberOfProducts={tickets.length}
        open={isOpen}
        isDottedLine={isDottedLine}
        toggleOpen={setOpen}
      />
      {isOpen ? (
        <FlatList
          style={styles.list}
          data={tickets}
          renderItem={({ item }) => drawTicket(item)}
          keyExtractor={({ id }) => id}
          ItemSeparatorComponent={Separator}
          initialNumToRender={2}
          showsVerticalScrollIndicator={false}
        />
      ) : null}
    </View>
  );
}

const Separator = () => <DotsSeparatorRow containerStyle={styles.separator} />;

const styles = StyleSheet.create({
  list: { marginTop: spacing['spacing-05'] },
  separator: { marginVertical: spacing['spacing-05'] },
});
