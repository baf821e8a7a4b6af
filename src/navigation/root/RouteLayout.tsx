import { type ReactNode, useEffect, useState } from 'react';
import { Freeze } from 'react-freeze';
import { StyleSheet, View } from 'react-native';
import { covered } from '@/designSystem/panels/covered';
import { useAppSelector } from '@/store/hooks';
import { getOpenRoutes, getVisibleRoutes } from './visibleRoutes';

const transitionMs = 500;

/**
 * Surrounds what a route draws. Under another route it can be neither pressed nor read out, and once nothing
 * of it is seen any more it stops drawing.
 */
export function RouteLayout({ route, children }: { route: { key: string }; children: ReactNode }) {
  const isOpen = useAppSelector((state) => getOpenRoutes(state).has(route.key));
  const isVisible = useAppSelector((state) => getVisibleRoutes(state).has(route.key));
  const [hasLeft, setHasLeft] = useState(false);

  useEffect(() => {
    if (isVisible) return setHasLeft(false);
    const timer = setTimeout(() => setHasLeft(true), transitionMs);
    return () => clearTimeout(timer);
  }, [isVisible]);

  return (
    <View style={styles.fill} {...covered(!isOpen)}>
      <Freeze freeze={hasLeft && !isVisible}>{children}</Freeze>
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
