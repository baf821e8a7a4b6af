import { View } from 'react-native';

/** Inside a small pressable drawing: makes the place where it can be pressed reach this far beyond it. */
export const TouchArea = ({ reach }: { reach: number }) => (
  <View style={{ position: 'absolute', inset: -reach }} />
);
