import type { PropsWithChildren } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { spacing } from '../theme/spacing';
import { useTheme } from '../theme/ThemeContext';

/** The end of a bottom panel. It takes over the room that the content leaves for the phone's bar. */
export function PanelFooter({ children }: PropsWithChildren) {
  const { bottom } = useSafeAreaInsets();
  const backgroundColor = useTheme().colors.elevated_01;
  return (
    <View style={{ marginTop: -bottom, paddingBottom: bottom + spacing['spacing-05'], backgroundColor }}>
      {children}
    </View>
  );
}
