import type { ViewProps } from 'react-native';

/** Under another screen a browser gives what it holds no width. A list would take that for a scroll, and lose its place. */
export const whileInSight =
  (onLayout: ViewProps['onLayout']): ViewProps['onLayout'] =>
  (event) =>
    event.nativeEvent.layout.width > 0 && onLayout?.(event);
