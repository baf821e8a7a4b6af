import { createContext, type PropsWithChildren, useContext } from 'react';
import { View } from 'react-native';
import { useTheme } from './ThemeContext';

const GroundContext = createContext<string | undefined>(undefined);

/** The colour of the screen, for what stands over its content. */
export function useGround(): string {
  const { ui_01 } = useTheme().colors;
  return useContext(GroundContext) ?? ui_01;
}

/** Fills the screen with its colour. */
export function Ground({ color, children }: PropsWithChildren<{ color?: string }>) {
  const { ui_01 } = useTheme().colors;
  return (
    <GroundContext value={color}>
      <View style={{ flex: 1, backgroundColor: color ?? ui_01 }}>{children}</View>
    </GroundContext>
  );
}
