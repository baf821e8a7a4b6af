import { createElement } from 'react';
import View from 'react-native-web/dist/exports/View';

const card = { flex: 1, overflow: 'hidden', pointerEvents: 'box-none' };

/**
 * A screen fills its card, as on phones. The library's own writes the window's height into a style element, which
 * the web host's headers forbid; public/index.html has that height.
 */
export const CardContent = ({ enabled, layout, style, ...others }) =>
  createElement(View, { ...others, style: [card, style] });
