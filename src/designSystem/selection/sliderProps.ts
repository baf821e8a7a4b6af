export type SliderProps = {
  /** A whole number from 0 to `maximum`. */
  value: number;
  maximum: number;
  /** What it sets, and its value in words. */
  spoken: { label: string; text: string };
  /** The value under a finger that has not let go yet. */
  onSlide?: (value: number) => void;
  onChange: (value: number) => void;
};
