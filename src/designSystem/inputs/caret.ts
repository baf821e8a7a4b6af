import type { TextInputChangeEvent, TextInputInstance } from 'react-native';

/** Where a change has left the caret. A phone that doesn't say has it at the end. */
export function caretAfter({ nativeEvent }: TextInputChangeEvent): {
  caret: number;
  isForwardDelete: boolean;
} {
  const { text, selection }: { text: string; selection?: { end: number } } = nativeEvent;
  return { caret: selection?.end ?? text.length, isForwardDelete: false };
}

export function placeCaret(field: TextInputInstance, caret: number): void {
  field.setSelection(caret, caret);
}
