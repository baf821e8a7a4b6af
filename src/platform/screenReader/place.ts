import type { HostInstance } from 'react-native';

let last: HostInstance | null = null;

/** Phones don't tell where their screen reader is. It was seen last at what was pressed, or where the app led it. */
export const place = {
  last: () => last,
  note: (element: HostInstance) => {
    last = element;
  },
};
