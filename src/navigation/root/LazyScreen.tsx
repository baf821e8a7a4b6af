import { type ComponentType, useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ErrorScreen, type Theme, type Themed, withTheme } from '@/designSystem';
import type { ScreenProps } from '@/navigation/screenNavigation';

type Screen = ComponentType<ScreenProps>;
type LoadScreen = () => Promise<Screen>;

const loaded = new Map<LoadScreen, Screen>();

/** Fetches a screen's code before it is opened. What fails here is tried again then. */
export const loadAhead = (load: LoadScreen): void =>
  void load().then(
    (screen) => loaded.set(load, screen),
    () => {},
  );

const createStyles = ({ colors }: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, justifyContent: 'center', backgroundColor: colors.ui_02 },
  });

/** A screen whose code arrives when it is first opened; without a connection it offers to try again. */
export const LazyScreen = withTheme(
  createStyles,
  ({ load, navigation, styles }: ScreenProps & { load: LoadScreen } & Themed<typeof createStyles>) => {
    const [attempt, setAttempt] = useState(0);
    const [state, setState] = useState<'loading' | 'ready' | 'failed'>(
      loaded.has(load) ? 'ready' : 'loading',
    );

    // biome-ignore lint/correctness/useExhaustiveDependencies: a new attempt loads once more
    useEffect(() => {
      if (loaded.has(load)) return setState('ready');
      let isShown = true;
      setState('loading');
      load().then(
        (screen) => {
          loaded.set(load, screen);
          if (isShown) setState('ready');
        },
        () => isShown && setState('failed'),
      );
      return () => {
        isShown = false;
      };
    }, [load, attempt]);

    const Screen = loaded.get(load);
    if (state === 'ready' && Screen) return <Screen navigation={navigation} />;
    return (
      <View style={styles.screen}>
        {state === 'failed' && <ErrorScreen showRefetchButton onPress={() => setAttempt(attempt + 1)} />}
      </View>
    );
  },
);
