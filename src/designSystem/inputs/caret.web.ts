import type { TextInputChangeEvent, TextInputInstance } from 'react-native';

export function caretAfter({ nativeEvent }: TextInputChangeEvent) {
  const { target, inputType } = nativeEvent as unknown as InputEvent;
  const { selectionEnd, value } = target as HTMLInputElement;
  return { caret: selectionEnd ?? value.length, isForwardDelete: inputType === 'deleteContentForward' };
}

export function placeCaret(field: TextInputInstance, caret: number): void {
  // In some browsers this would take the focus to a field that was filled in for the traveller.
  if (field instanceof HTMLInputElement && field === document.activeElement)
    field.setSelectionRange(caret, caret);
}
