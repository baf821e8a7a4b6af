import { useEffect, useRef } from 'react';

/** The value as it was at the drawing before this one; nothing at the first. */
export function usePrevious<Value>(value: Value): Value | undefined {
  const previous = useRef<Value>(undefined);
  useEffect(() => {
    previous.current = value;
  });
  return previous.current;
}
