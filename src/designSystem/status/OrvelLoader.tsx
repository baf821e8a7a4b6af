import { useEffect, useState } from 'react';
import { Animated, Easing, View } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { useTheme } from '../theme/ThemeContext';
import { LOADER_WIDTH, loaderAnimation, type OrvelLoaderProps } from './loaderAnimation';

const AnimatedPath = Animated.createAnimatedComponent(Path);
const { paths, viewBox, aspectRatio, duration } = loaderAnimation;

export function OrvelLoader({ color, width = LOADER_WIDTH }: OrvelLoaderProps) {
  const { colors } = useTheme();
  const [progress] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const round = Animated.timing(progress, {
      toValue: 1,
      duration,
      easing: Easing.linear,
      useNativeDriver: false,
    });
    const loop = Animated.loop(round);
    loop.start();
    return () => loop.stop();
  }, [progress]);

  return (
    <View style={{ width, aspectRatio }} aria-hidden>
      <Svg
        width="100%"
        height="100%"
        viewBox={viewBox}
        fill="none"
        stroke={color || colors.operation_text_01}
      >
        {paths.map(({ d, strokeWidth, opacity, round, dash, dashOffset }) => (
          <AnimatedPath
            key={strokeWidth}
            d={d}
            strokeWidth={strokeWidth}
            strokeOpacity={opacity}
            strokeLinecap={round ? 'round' : 'butt'}
            strokeDasharray={dash}
            strokeDashoffset={
              dashOffset && progress.interpolate({ inputRange: [0, 1], outputRange: dashOffset })
            }
          />
        ))}
      </Svg>
    </View>
  );
}
