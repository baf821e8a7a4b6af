import { useEffect, useState } from 'react';

/** The value as it was when it last stayed the same for the delay, in milliseconds. */
export function useDebounce<Value>(value: Value, delay: number): Value {
  const [settled, setSettled] = useState(value);
  useEffect(() => {
    const timer = setTimeout(() => setSettled(value), delay);
    return () => clearTimeout(timer);
  }, [value, delay]);
  return settled;
}
