import { type ReactNode, useEffect, useRef, useState } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import { Provider } from 'react-redux';
import { covered } from '@/designSystem/panels/covered';
import { InSight, roleInBrowser } from '@/services/accessibility';
import { useAppSelector, useAppStore } from '@/store/hooks';
import { Freeze } from './Freeze';
import { useScreenFocus } from './useScreenFocus';
import { getOpenRoutes, getVisibleRoutes } from './visibleRoutes';

const transitionMs = 500;

export type RouteLayoutProps = {
  route: { key: string; name: string };
  /** A screen is the main part of the browser's page while it is open; a navigator only holds screens. */
  isScreen: boolean;
  children: ReactNode;
};

/**
 * Surrounds what a route draws. Under another route it can be neither pressed nor read out, and once nothing
 * of it is seen any more it stops drawing.
 */
export function RouteLayout({ route, isScreen, children }: RouteLayoutProps) {
  const isOpen = useAppSelector((state) => getOpenRoutes(state).has(route.key));
  const isVisible = useAppSelector((state) => getVisibleRoutes(state).has(route.key));
  const [hasLeft, setHasLeft] = useState(false);
  const frame = useRef<ViewInstance>(null);
  useScreenFocus(frame, isScreen && isOpen);

  useEffect(() => {
    if (isVisible) return setHasLeft(false);
    const timer = setTimeout(() => setHasLeft(true), transitionMs);
    return () => clearTimeout(timer);
  }, [isVisible]);

  return (
    <View ref={frame} style={styles.fill} {...(isScreen && roleInBrowser('main'))} {...covered(!isOpen)}>
      <Freeze isFrozen={hasLeft && !isVisible}>
        {/* It listens to the store by a layout effect, so that a frozen screen hears nothing until it is back. */}
        <Provider store={useAppStore()}>
          <InSight value={isOpen}>{children}</InSight>
        </Provider>
      </Freeze>
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
