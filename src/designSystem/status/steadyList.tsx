import { type FlatListProps, ScrollView } from 'react-native';

/**
 * For a list whose rows change by themselves: what one reads stays in its place when those above it grow, come or go. Whoever
 * is at the very top sees what comes there.
 */
export const steadyList: Pick<FlatListProps<unknown>, 'CellRendererComponent' | 'renderScrollComponent'> = {
  // Asked for this itself, a list would leave out its header: earlier rows, loaded by a button there, would be out of sight.
  renderScrollComponent: (props) => (
    <ScrollView
      {...props}
      maintainVisibleContentPosition={{ minIndexForVisible: 0, autoscrollToTopThreshold: 0 }}
    />
  ),
};
