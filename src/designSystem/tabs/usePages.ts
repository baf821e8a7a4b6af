import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { Animated, type NativeScrollEvent, type ScrollViewInstance } from 'react-native';
import { isWeb, useWindowSize } from '@/platform/device';
import { whileInSight } from '../status/whileInSight';

/** A swipe is over when the pages have not moved for so long. */
const REST_MS = 80;

/** Pages side by side in a scroll view that comes to rest on one at a time. */
export function usePages(startIndex: number) {
  const [index, setIndex] = useState(startIndex);
  const [seen, setSeen] = useState<readonly number[]>([startIndex]);
  const [layout, setLayout] = useState<{ width: number }>(useWindowSize());
  const { width } = layout;
  const [scrolled] = useState(() => new Animated.Value(startIndex * width));
  const scrollView = useRef<ScrollViewInstance>(null);
  const rest = useRef<ReturnType<typeof setTimeout>>(undefined);
  const current = useRef(startIndex);
  /** A browser's screen reader also moves the pages, by what it reads out near their edge. */
  const isMovedByHand = useRef(!isWeb);
  const noteHand = () => {
    isMovedByHand.current = true;
  };

  const show = (page: number) => {
    current.current = page;
    setIndex(page);
    setSeen((pages) => (pages.includes(page) ? pages : [...pages, page]));
  };

  const goTo = (page: number) => {
    isMovedByHand.current = !isWeb;
    show(page);
    scrollView.current?.scrollTo({ x: page * width, animated: true });
  };

  const awaitRest = ({ contentOffset }: NativeScrollEvent) => {
    clearTimeout(rest.current);
    const position = contentOffset.x / width;
    const page = Math.round(position);
    const settle = () => {
      if (isMovedByHand.current || page === current.current) show(page);
      else scrollView.current?.scrollTo({ x: current.current * width, animated: false });
    };
    if (Math.abs(position - page) < 0.02) rest.current = setTimeout(settle, REST_MS);
  };
  useEffect(() => () => clearTimeout(rest.current), []);

  // Browsers start on the first page whatever the offset says, and can't leave it before it is laid out. Any change of
  // width moves the pages.
  useLayoutEffect(() => {
    const x = current.current * layout.width;
    scrolled.setValue(x);
    scrollView.current?.scrollTo({ x, animated: false });
  }, [layout, scrolled]);

  return {
    index,
    width,
    scrolled,
    goTo,
    isSeen: (page: number) => seen.includes(page),
    scrollProps: {
      ref: scrollView,
      contentOffset: { x: startIndex * width, y: 0 },
      onLayout: whileInSight(({ nativeEvent }) => setLayout(nativeEvent.layout)),
      scrollEventThrottle: 16,
      ...(isWeb && { onTouchStart: noteHand, onWheel: noteHand }),
      onScroll: Animated.event<NativeScrollEvent>([{ nativeEvent: { contentOffset: { x: scrolled } } }], {
        useNativeDriver: false,
        listener: ({ nativeEvent }) => awaitRest(nativeEvent),
      }),
    },
  };
}
