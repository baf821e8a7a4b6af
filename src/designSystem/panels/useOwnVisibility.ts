import { type Ref, useImperativeHandle, useState } from 'react';

/** What a reference to a panel offers. */
export type PanelHandle = { open: () => void; close: () => void };

/** Open or not: follows each change of the owner's flag, and can change by itself in between. */
export function useOwnVisibility(
  visible: boolean,
  handle?: Ref<PanelHandle>,
): [isOpen: boolean, setOpen: (isOpen: boolean) => void] {
  const [isOpen, setOpen] = useState(visible);
  const [followed, setFollowed] = useState(visible);
  if (followed !== visible) {
    setFollowed(visible);
    setOpen(visible);
  }
  useImperativeHandle(handle, () => ({ open: () => setOpen(true), close: () => setOpen(false) }), []);
  return [isOpen, setOpen];
}
