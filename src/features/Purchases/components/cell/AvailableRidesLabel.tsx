import { View } from 'react-native';
import { fonts, H15, useTheme } from '@/designSystem';
import { readAsOne } from '@/designSystem/selection/readAsOne';
import type { RidesLeftLabel } from '../../rules/cell/models';

type Props = { viewModel: RidesLeftLabel; isActive: boolean };

export function AvailableRidesLabel({ viewModel: { title, text }, isActive }: Props) {
  const { interactive_03, text_01, text_02, text_03 } = useTheme().colors;
  return (
    <View {...readAsOne({ accessibilityLabel: `${title}, ${text}`, accessibilityRole: 'text' }, [])}>
      <H15 fontFamily={fonts.bold} color={isActive ? text_01 : text_03}>
        {title}
        <H15 fontFamily={fonts.bold} color={isActive ? interactive_03 : text_02}>
          {text}
        </H15>
      </H15>
    </View>
  );
}
