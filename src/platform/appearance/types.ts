export type ColorScheme = 'light' | 'dark';

/** Whether the system is light or dark; null when it doesn't say. */
export type Appearance = {
  current(): ColorScheme | null;
  onChange(listener: (scheme: ColorScheme | null) => void): () => void;
};
