/*
 * Keeps one row open or closed, closed at first, and reports the same event on closing as on
 * opening.
 */
import { useState } from 'react';
import { eventTracking } from '@/services/analytics/analytics';
import { Events } from '@/services/analytics/events';

/** Whether a row shows its product's conditions. */
export function useQuoteDetails() {
  const [isExpanded, setExpanded] = useState(false);
  const toggle = () => {
    setExpanded(!isExpanded);
    eventTracking(Events.ProductDescription);
  };
  return { isExpanded, toggle };
}
