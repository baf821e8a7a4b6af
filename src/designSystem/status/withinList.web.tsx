import type { RefCallback } from 'react';
import { View, type ViewProps } from 'react-native';
import type { withinList as properties } from './withinList';

/** Passes itself off as scrolling: until the list finds such a view, it looks for one twenty times a second. */
const ScrolledAlong = ({ ref, ...props }: ViewProps & { ref?: RefCallback<View> }) => (
  <View {...props} ref={(view) => ref?.(view && Object.assign(view, { getScrollableNode: () => view }))} />
);

export const withinList: typeof properties = {
  renderScrollComponent: (props) => <ScrolledAlong {...props} />,
};
