import { useState } from 'react';

/** A state that a control sets anew whenever it changes; in between it lives on its own. */
export function useControlled<Value>(control: Value): [Value, (value: Value) => void] {
  const [value, setValue] = useState(control);
  const [followed, setFollowed] = useState(control);
  if (followed !== control) {
    setFollowed(control);
    setValue(control);
  }
  return [value, setValue];
}
