import PlatformSlider from '@react-native-community/slider';
import { useTheme } from '../theme/ThemeContext';
import type { SliderProps } from './sliderProps';

export function Slider({ value, maximum, spoken, onSlide, onChange }: SliderProps) {
  const { primary_01, text_input_line_01 } = useTheme().colors;
  return (
    <PlatformSlider
      style={{ flex: 1, height: 44 }}
      value={value}
      maximumValue={maximum}
      step={1}
      onValueChange={onSlide}
      onSlidingComplete={onChange}
      minimumTrackTintColor={primary_01}
      maximumTrackTintColor={text_input_line_01}
      thumbTintColor={primary_01}
      accessibilityLabel={spoken.label}
      accessibilityValue={{ text: spoken.text }}
    />
  );
}
