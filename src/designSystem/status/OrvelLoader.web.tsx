import { useTheme } from '../theme/ThemeContext';
import { LOADER_WIDTH, loaderAnimation, type OrvelLoaderProps } from './loaderAnimation';

const { paths, viewBox, aspectRatio, duration } = loaderAnimation;

/** Moved by script: Firefox takes SVG's `<animate>` for a style in the page, which the web host's headers forbid. */
const movingPaths = paths.map(({ dashOffset, ...path }) => ({
  ...path,
  move: (drawn: SVGPathElement) => {
    const timing = { duration, iterations: Number.POSITIVE_INFINITY };
    const movement = dashOffset && drawn.animate({ strokeDashoffset: dashOffset }, timing);
    return () => movement?.cancel();
  },
}));

/** The browser plays the drawing by itself, without a player. */
export function OrvelLoader({ color, width = LOADER_WIDTH }: OrvelLoaderProps) {
  const { colors } = useTheme();
  return (
    <svg
      aria-hidden
      viewBox={viewBox}
      fill="none"
      stroke={color || colors.operation_text_01}
      style={{ width, aspectRatio }}
    >
      {movingPaths.map(({ d, strokeWidth, opacity, round, dash, move }) => (
        <path
          key={strokeWidth}
          ref={move}
          d={d}
          strokeWidth={strokeWidth}
          strokeOpacity={opacity}
          strokeLinecap={round ? 'round' : 'butt'}
          strokeDasharray={dash?.join(' ')}
        />
      ))}
    </svg>
  );
}
