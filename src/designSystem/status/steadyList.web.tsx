import { type RefCallback, useRef } from 'react';
import { ScrollView, type ScrollViewProps } from 'react-native';
import type { steadyList as properties } from './steadyList';

/** As other browsers do by themselves. Safari leaves the rows in sight wherever those above push them. */
function holdRows(scroller: HTMLElement): () => void {
  const content = scroller.firstElementChild;
  if (!content || CSS.supports('overflow-anchor', 'auto')) return () => {};
  let held: HTMLElement | undefined;
  let place = 0;
  const note = () => {
    const rows = [...content.children] as HTMLElement[];
    held = rows.find(({ offsetTop, offsetHeight }) => offsetTop + offsetHeight > scroller.scrollTop);
    place = held?.offsetTop ?? 0;
  };
  // Told before the new rows are painted.
  const sizes = new ResizeObserver(() => {
    if (held?.isConnected && held.offsetTop !== place) scroller.scrollTop += held.offsetTop - place;
    note();
  });
  scroller.addEventListener('scroll', note, { passive: true });
  sizes.observe(content);
  return () => {
    scroller.removeEventListener('scroll', note);
    sizes.disconnect();
  };
}

function SteadyScrollView({ ref, ...props }: ScrollViewProps & { ref?: RefCallback<unknown> }) {
  const letGo = useRef<() => void>(undefined);
  const hold = (view: unknown) => {
    ref?.(view);
    letGo.current?.();
    letGo.current = view ? holdRows(view as HTMLElement) : undefined;
  };
  return <ScrollView {...props} ref={hold} />;
}

export const steadyList: typeof properties = {
  renderScrollComponent: (props) => <SteadyScrollView {...props} />,
};
