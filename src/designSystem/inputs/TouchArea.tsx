import { View } from 'react-native';

/**
 * Inside a small pressable drawing: makes the place where it can be pressed reach this far beyond it. Phones
 * would leave out a view that draws nothing.
 */
export const TouchArea = ({ reach }: { reach: number }) => (
  <View collapsable={false} style={{ position: 'absolute', inset: -reach }} />
);
