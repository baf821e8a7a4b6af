import type { TextStyle } from 'react-native';
import { isWeb } from '@/platform/device';

/** In the browser: the caret alone shows that a field has the focus, and a text too long ends in dots. */
export const fieldStyle = (caretColor: string) =>
  isWeb ? ({ outlineStyle: 'none', caretColor, textOverflow: 'ellipsis' } as object as TextStyle) : undefined;
