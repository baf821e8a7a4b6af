import { useMemo } from 'react';
import type { GestureResponderEvent } from 'react-native';
// @ts-expect-error: it has no public types
// biome-ignore lint/suspicious/noReactNativeDeepImports: nothing public tells of every press
import usePressability from 'react-native/Libraries/Pressability/usePressability';
import { place } from './place';

type Config = { onPress?: (event: GestureResponderEvent) => void } | null | undefined;

/**
 * All that can be pressed on a phone is made with this hook of React Native. metro.config.js puts this one in between,
 * which notes each press.
 */
// biome-ignore lint/style/noDefaultExport: React Native imports it so
export default function useNotedPressability(config: Config): unknown {
  const noted = useMemo(() => {
    const press = config?.onPress;
    if (!press) return config;
    return {
      ...config,
      onPress: (event: GestureResponderEvent) => {
        if (typeof event.currentTarget === 'object') place.note(event.currentTarget);
        press(event);
      },
    };
  }, [config]);
  return usePressability(noted);
}
