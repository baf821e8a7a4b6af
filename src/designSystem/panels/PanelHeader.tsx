import type { Ref } from 'react';
import { View, type ViewInstance, type ViewProps } from 'react-native';
import { roleInBrowser } from '@/services/accessibility';
import { spacing } from '../theme/spacing';
import { useTheme } from '../theme/ThemeContext';
import { fonts } from '../typography/fonts';
import { H16 } from '../typography/text';

type PanelHeaderProps = Omit<ViewProps, 'style' | 'children'> & { ref?: Ref<ViewInstance>; text: string };

/** The line above the content of a bottom panel. */
export const PanelHeader = ({ text, ...others }: PanelHeaderProps) => (
  <View {...others} style={{ padding: spacing['spacing-05'] }}>
    <H16 fontFamily={fonts.book} color={useTheme().colors.text_02} {...roleInBrowser('heading')}>
      {text}
    </H16>
  </View>
);
