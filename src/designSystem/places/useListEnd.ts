import type { ScrollViewProps } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { spacing } from '../theme/spacing';

/** For a list that reaches down to the screen's edge: its end scrolls clear of the phone's own bar. */
export function useListEnd(): Pick<ScrollViewProps, 'contentContainerStyle'> {
  const { bottom } = useSafeAreaInsets();
  return { contentContainerStyle: { paddingBottom: bottom + spacing['spacing-05'] } };
}
