import { type PropsWithChildren, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAppSelector } from '@/store/hooks';
import { isStarting } from './reducer';

/**
 * Surrounds what is drawn beneath the start screen. The library puts it in front before it lets it rise there:
 * for that moment nothing of it is seen, and the start screen shows through.
 */
export function DrawnAhead({ children }: PropsWithChildren) {
  const isAhead = useAppSelector(({ nav }) => isStarting(nav));
  const [isUnseen, setIsUnseen] = useState(isAhead);
  // Once seen, it stays so: a change of language starts anew above it.
  useEffect(() => {
    if (!isAhead) setIsUnseen(false);
  }, [isAhead]);
  return <View style={[styles.fill, isUnseen && styles.unseen]}>{children}</View>;
}

const styles = StyleSheet.create({ fill: { flex: 1 }, unseen: { opacity: 0 } });
