import { useLayoutEffect, useRef, useState } from 'react';
import {
  StyleSheet,
  TextInput,
  type TextInputChangeEvent,
  type TextInputInstance,
  type TextInputProps,
} from 'react-native';
import { isWeb } from '@/platform/device';
import { useTheme } from '../theme/ThemeContext';
import { fonts } from '../typography/fonts';
import { drawnTextStyle } from '../typography/textStyle';
import { caretAfter, placeCaret } from './caret';
import { fieldStyle } from './fieldStyle';
import { type Edit, maskEdit, plainDigits } from './mask';

export type MaskedInputProps = Omit<TextInputProps, 'style' | 'onChange' | 'onChangeText'> & {
  value: string;
  onChangeText: (text: string) => void;
  /** As "99/99". With null it takes any number of digits, and without one any text. */
  mask?: string | null;
  /** Rewrites what was added before it is masked, for what people write in more than one way. */
  rewrite?: (text: string) => string;
};

/** A field of one line whose owner holds the text. It can be typed, pasted or filled in, and edited anywhere. */
export function MaskedInput({ value, onChangeText, mask, rewrite, ...others }: MaskedInputProps) {
  const theme = useTheme();
  const { text_01, text_03, primary_01 } = theme.colors;
  const field = useRef<TextInputInstance>(null);
  const [correction, setCorrection] = useState<Edit>();

  // A field that is handed another text than was typed puts its caret at the end.
  useLayoutEffect(() => {
    if (field.current && correction?.text === value) placeCaret(field.current, correction.caret);
  }, [correction, value]);

  const change = (event: TextInputChangeEvent) => {
    const typed = event.nativeEvent.text;
    const { caret, isForwardDelete } = caretAfter(event);
    const plain = plainDigits(typed);
    if (mask === undefined) {
      // Its owner may put it in capitals.
      const text = plain.toUpperCase();
      setCorrection(text === typed ? undefined : { text, caret });
      return onChangeText(plain);
    }
    const text = rewrite && plain.length > value.length ? rewrite(plain) : plain;
    const edit = maskEdit({ text, caret: text === plain ? caret : text.length }, mask, isForwardDelete);
    setCorrection(edit.text === typed ? undefined : edit);
    onChangeText(edit.text);
  };

  return (
    <TextInput
      ref={field}
      autoCorrect={false}
      // Enter puts a phone's keyboard away; in the browser it would leave the focus nowhere.
      {...(isWeb && { blurOnSubmit: false })}
      {...(mask !== undefined && { inputMode: 'numeric' })}
      {...others}
      value={value}
      onChange={change}
      placeholderTextColor={text_03}
      selectionColor={primary_01}
      cursorColor={primary_01}
      style={[fieldStyle(primary_01), drawnTextStyle(theme, [styles.field, { color: text_01 }], others)]}
    />
  );
}

const styles = StyleSheet.create({
  field: { flex: 1, minWidth: 0, minHeight: 44, padding: 0, fontSize: 17, fontFamily: fonts.book },
});
