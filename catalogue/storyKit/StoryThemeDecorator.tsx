import type { Action } from '@reduxjs/toolkit';
import { type PropsWithChildren, useMemo, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View, type ViewProps } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { darkTheme, fonts, lightTheme, PortalHost, ThemeContext } from '@/designSystem';
import { AlertHost } from '@/designSystem/overlays/alert';
import { LoadingHost } from '@/designSystem/overlays/loading';
import { ToastHost } from '@/designSystem/overlays/toast';
import { isWeb } from '@/platform/device';
import { useObservable } from '@/platform/observable';
import { address, changeSetting } from '../address';
import { createStoryStore } from './createStoryStore';

const changeTheme = () =>
  changeSetting('theme', address.get().settings.get('theme') === 'dark' ? 'light' : 'dark');

type Props = PropsWithChildren<{
  testID?: string;
  cellBackground?: boolean;
  /** What the app has heard before the story begins. It ends with the story. */
  stored?: readonly Action[];
}>;

/**
 * Phones lay out what scrolls by gentler rules than the rest, and a component has to stand in either. So a story
 * doesn't scroll there: only the check of its layout draws it, on a screen that is high enough.
 */
const Ground = ({ style, ...props }: ViewProps) =>
  isWeb ? (
    <ScrollView style={style} contentContainerStyle={styles.page} {...props} />
  ) : (
    <View style={[styles.page, style]} {...props} />
  );

/** Everything that screens rely on, and a button that changes the theme. */
export function StoryThemeDecorator({ testID, cellBackground, stored = [], children }: Props) {
  const [store] = useState(() => createStoryStore(stored));
  const isDark = useObservable(address).settings.get('theme') === 'dark';
  const themeContext = useMemo(() => ({ theme: isDark ? darkTheme : lightTheme, changeTheme }), [isDark]);
  const lightBackground = cellBackground ? '#F0F5FA' : 'white';

  return (
    <SafeAreaProvider>
      <Provider store={store}>
        <Pressable
          role="button"
          onPress={changeTheme}
          style={[styles.button, { backgroundColor: isDark ? 'white' : 'black' }]}
        >
          <Text style={[styles.label, { color: isDark ? 'black' : 'white' }]} allowFontScaling={false}>
            Change Theme
          </Text>
        </Pressable>
        <ThemeContext value={themeContext}>
          <PortalHost>
            <Ground testID={testID} style={{ backgroundColor: isDark ? 'black' : lightBackground }}>
              {children}
            </Ground>
          </PortalHost>
          <LoadingHost />
          <ToastHost />
          <AlertHost />
        </ThemeContext>
      </Provider>
    </SafeAreaProvider>
  );
}

const styles = StyleSheet.create({
  page: { flexGrow: 1 },
  button: {
    position: 'absolute',
    left: 10,
    bottom: 10,
    zIndex: 99999,
    width: 70,
    height: 70,
    borderRadius: 35,
    justifyContent: 'center',
  },
  label: { textAlign: 'center', fontFamily: fonts.book },
});
