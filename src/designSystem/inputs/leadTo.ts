import type { RefObject } from 'react';
import type { ScrollViewInstance, ViewInstance } from 'react-native';
import { focusElement } from '@/services/accessibility';

/** Scrolls a list to what the traveller has to do first, and lets a screen reader go on from there. */
export function leadTo(
  row: RefObject<ViewInstance | null>,
  list: RefObject<ScrollViewInstance | null>,
): void {
  const content = list.current?.getInnerViewRef();
  if (content) row.current?.measureLayout(content, (_, y) => list.current?.scrollTo({ y }));
  focusElement(row);
}
