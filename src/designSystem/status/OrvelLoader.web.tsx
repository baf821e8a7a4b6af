import { useTheme } from '../theme/ThemeContext';
import { LOADER_WIDTH, loaderAnimation, type OrvelLoaderProps } from './loaderAnimation';

const { paths, viewBox, aspectRatio, duration } = loaderAnimation;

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
      {paths.map(({ d, strokeWidth, opacity, round, dash, dashOffset }) => (
        <path
          key={strokeWidth}
          d={d}
          strokeWidth={strokeWidth}
          strokeOpacity={opacity}
          strokeLinecap={round ? 'round' : 'butt'}
          strokeDasharray={dash?.join(' ')}
        >
          {dashOffset && (
            <animate
              attributeName="stroke-dashoffset"
              values={dashOffset.join(';')}
              dur={`${duration}ms`}
              repeatCount="indefinite"
            />
          )}
        </path>
      ))}
    </svg>
  );
}
