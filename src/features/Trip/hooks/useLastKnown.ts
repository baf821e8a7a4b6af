import { useState } from 'react';

/** The store forgets a trip as soon as its route closes, but the screen is still seen while it slides out. */
export function useLastKnown<Value extends object>(value: Value | undefined): Value | undefined {
  const [last, setLast] = useState(value);
  if (value && value !== last) setLast(value);
  return value ?? last;
}
