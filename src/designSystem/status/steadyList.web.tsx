import { type RefCallback, useLayoutEffect, useRef } from 'react';
import {
  type LayoutChangeEvent,
  ScrollView,
  type ScrollViewProps,
  View,
  type ViewInstance,
  type ViewProps,
} from 'react-native';
import type { steadyList as properties } from './steadyList';
import { whileInSight } from './whileInSight';

/** As other browsers do by themselves. Safari leaves the rows in sight wherever those above push them. */
function holdRows(scroller: HTMLElement) {
  const content = scroller.firstElementChild;
  if (!content || CSS.supports('overflow-anchor', 'auto')) return undefined;
  let held: HTMLElement | undefined;
  let place = 0;
  const note = () => {
    const rows = [...content.children] as HTMLElement[];
    held = rows.find(({ offsetTop, offsetHeight }) => offsetTop + offsetHeight > scroller.scrollTop);
    place = held?.offsetTop ?? 0;
  };
  const putBack = () => {
    const { scrollTop } = scroller;
    if (!held) {
      // Back in sight, the list seems to Safari's engine to be at its top: it would not scroll there.
      scroller.scrollTop = scrollTop - 1;
      scroller.scrollTop = scrollTop;
    } else if (scrollTop > 0 && held.isConnected && held.offsetTop !== place)
      scroller.scrollTop += held.offsetTop - place;
    note();
  };
  // Told before the new rows are painted.
  const sizes = new ResizeObserver(putBack);
  scroller.addEventListener('scroll', note, { passive: true });
  sizes.observe(content);
  const letGo = () => {
    scroller.removeEventListener('scroll', note);
    sizes.disconnect();
  };
  return { putBack, letGo };
}

function SteadyScrollView({ ref, ...props }: ScrollViewProps & { ref?: RefCallback<unknown> }) {
  const rows = useRef<ReturnType<typeof holdRows>>(undefined);
  const hold = (view: unknown) => {
    ref?.(view);
    rows.current?.letGo();
    rows.current = view ? holdRows(view as HTMLElement) : undefined;
  };
  // A long list stays as high when a row comes: it draws one less at its end.
  useLayoutEffect(() => rows.current?.putBack());
  return <ScrollView {...props} onLayout={whileInSight(props.onLayout)} ref={hold} />;
}

/** Browsers tell a list of rows that change their size, but not of those that move: it would go by where they were. */
function Row(props: ViewProps) {
  const onLayout = whileInSight(props.onLayout);
  const ref = useRef<ViewInstance>(null);
  const place = useRef<number>(undefined);
  useLayoutEffect(() => {
    const row = ref.current as unknown as HTMLElement;
    const hasMoved = place.current !== undefined && place.current !== row.offsetTop;
    place.current = row.offsetTop;
    if (hasMoved)
      ref.current?.measure((x, y, width, height) => {
        onLayout?.({ nativeEvent: { layout: { x, y, width, height } } } as LayoutChangeEvent);
      });
  });
  return <View {...props} onLayout={onLayout} ref={ref} />;
}

export const steadyList: typeof properties = {
  CellRendererComponent: Row,
  renderScrollComponent: (props) => <SteadyScrollView {...props} />,
};
