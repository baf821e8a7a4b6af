import { useTheme } from '../theme/ThemeContext';
import type { SliderProps } from './sliderProps';

/** The browser's own, which keyboards and screen readers know. */
export function Slider({ value, maximum, spoken, onChange }: SliderProps) {
  const { themeName, colors } = useTheme();
  return (
    <input
      type="range"
      style={{
        flex: 1,
        minWidth: 0,
        height: 44,
        margin: 0,
        accentColor: colors.primary_01,
        colorScheme: themeName,
      }}
      value={value}
      max={maximum}
      onChange={({ target }) => onChange(target.valueAsNumber)}
      aria-label={spoken.label}
      aria-valuetext={spoken.text}
    />
  );
}
