/*
 * Layers two pictures that match the theme and moves the rear one to the left, once, when the
 * screen first has focus. Sizes follow from the window's width, and the banner clips whatever
 * reaches beyond it.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { Animated, Image, StyleSheet, View } from 'react-native';
import { useTheme } from '@/designSystem/theme/ThemeContext';
import { animatesNatively, useWindowSize } from '@/platform/device';

/**
 * The paths are written out in full because the bundler resolves `require` only for literal
 * strings.
 */
const pictures = {
  light: {
    city: require('@/assets/images/cityBackgroundLight.png'),
    people: require('@/assets/images/backgroundImagePeopleLight.png'),
  },
  dark: {
    city: require('@/assets/images/cityBackgroundDark.png'),
    people: require('@/assets/images/backgroundImagePeopleDark.png'),
  },
};

/** Travellers on a platform; the city behind them slides into place once. */
export function HomeBanner() {
  const { themeName } = useTheme();
  const { width } = useWindowSize();
  const { city, people } = pictures[themeName];
  // A window 402 wide gives a banner 150 high.
  const size = { width, height: width / 2.68 };
  // At rest the city lies 125 to the left, so 51 of the extra 176 still reach past the right edge.
  // A larger shift needs a wider picture.
  const cityWidth = width + 176;

  const [translateX] = useState(() => new Animated.Value(45));
  // Home is drawn beneath the start screen already.
  const isFocused = useIsFocused();
  const isInPlace = useRef(false);
  useEffect(() => {
    if (!isFocused || isInPlace.current) return undefined;
    const homeBannerAnimation = Animated.timing(translateX, {
      toValue: -125,
      duration: 1000,
      useNativeDriver: animatesNatively,
    });
    homeBannerAnimation.start(({ finished }) => {
      // An animation that was stopped reports false, so the next focus carries on from where the
      // city stands.
      isInPlace.current = finished;
    });
    return () => homeBannerAnimation.stop();
  }, [isFocused, translateX]);

  return (
    <View style={[styles.banner, size]} accessibilityIgnoresInvertColors aria-hidden>
      <Animated.Image
        source={city}
        resizeMode="contain"
        style={{ width: cityWidth, height: cityWidth / 7.25, transform: [{ translateX }] }}
      />
      <Image source={people} resizeMode="cover" style={[styles.people, size]} />
    </View>
  );
}

const styles = StyleSheet.create({
  banner: { overflow: 'hidden' },
  people: { position: 'absolute', top: 0 },
});
