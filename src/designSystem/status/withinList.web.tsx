import type { RefCallback } from 'react';
import { View, type ViewInstance, type ViewProps } from 'react-native';
import type { withinList as properties } from './withinList';

type TellPlace = (x: number, y: number, width: number, height: number) => void;

/**
 * Passes itself off as scrolling: until the list finds such a view, it looks for one twenty times a second. And tells
 * its place in what the list around it holds, not on the screen: once scrolled, the list would draw the wrong rows.
 */
function asScrolling(view: ViewInstance) {
  const element = view as unknown as HTMLElement;
  return Object.assign(view, {
    getScrollableNode: () => view,
    measureLayout(around: unknown, tell: TellPlace) {
      const list = around as HTMLElement;
      // The list around it has to know its own height first.
      setTimeout(() => {
        const { top, width, height } = element.getBoundingClientRect();
        tell(0, top - list.getBoundingClientRect().top + list.scrollTop, width, height);
      });
    },
  });
}

const ScrolledAlong = ({ ref, ...props }: ViewProps & { ref?: RefCallback<ViewInstance> }) => (
  <View {...props} ref={(view) => ref?.(view && asScrolling(view))} />
);

export const withinList: typeof properties = {
  renderScrollComponent: (props) => <ScrolledAlong {...props} />,
};
