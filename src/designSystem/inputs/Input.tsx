import { type PropsWithChildren, type Ref, useEffect, useRef, useState } from 'react';
import {
  type StyleProp,
  StyleSheet,
  TextInput,
  type TextInputInstance,
  type TextInputProps,
  type TextStyle,
  View,
  type ViewInstance,
  type ViewStyle,
} from 'react-native';
import { isWeb } from '@/platform/device';
import { useTheme } from '../theme/ThemeContext';
import { drawnTextStyle, textStyles } from '../typography/textStyle';
import { ClearButton } from './ClearButton';
import { fieldStyle } from './fieldStyle';

export type InputProps = PropsWithChildren<
  Omit<TextInputProps, 'style' | 'onChangeText' | 'ref'> & {
    /** Reaches the box around the field. */
    ref?: Ref<ViewInstance>;
    /** The box around the field; its colour, family and size are the text's. */
    style: StyleProp<TextStyle>;
    /** For the text field itself. */
    styles?: StyleProp<TextStyle>;
    /** The first text; the field keeps its own from then on. */
    value?: string;
    onChangeText: (text: string) => void;
    /** Empties the field whenever it gets the focus, but not when a browser's Tab key only passes through. */
    clearOnTap?: boolean;
    hideClear?: boolean;
    disabled?: boolean;
  }
>;

const REFOCUS_MS = 100;

/** A text field of one line that can be cleared. */
export function Input({
  ref,
  style,
  styles: extraFieldStyle,
  value = '',
  onChangeText,
  onFocus,
  onBlur,
  clearOnTap,
  hideClear,
  disabled,
  placeholder,
  children,
  ...others
}: InputProps) {
  const theme = useTheme();
  const { text_01, text_02, primary_01 } = theme.colors;
  const [text, setText] = useState(value);
  const field = useRef<TextInputInstance>(null);
  const isTapped = useRef(false);
  const refocus = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(refocus.current), []);

  const { color = text_01, fontFamily, fontSize, ...box } = StyleSheet.flatten(style) ?? {};
  const change = (next: string) => {
    setText(next);
    onChangeText(next);
  };
  const clear = () => {
    change('');
    clearTimeout(refocus.current);
    refocus.current = setTimeout(() => field.current?.focus(), REFOCUS_MS);
  };

  return (
    <View ref={ref} style={[styles.row, box as ViewStyle]}>
      <View style={styles.box}>
        <TextInput
          ref={field}
          numberOfLines={1}
          // Enter puts a phone's keyboard away; in the browser it would leave the focus nowhere.
          {...(isWeb && { blurOnSubmit: false })}
          {...others}
          {...asSearchField(others)}
          value={text}
          placeholder={placeholder}
          placeholderTextColor={text_02}
          selectionColor={primary_01}
          cursorColor={primary_01}
          style={[
            styles.field,
            fieldStyle(primary_01),
            drawnTextStyle(theme, [textStyles({ color, fontFamily, fontSize }), extraFieldStyle], others),
          ]}
          onChangeText={(next) => {
            if (!disabled) change(next);
          }}
          onFocus={(event) => {
            if (disabled) return;
            onFocus?.(event);
            if (clearOnTap && (isTapped.current || !isWeb)) change('');
            isTapped.current = false;
          }}
          onPointerDown={() => {
            isTapped.current = !field.current?.isFocused();
          }}
          onBlur={disabled ? undefined : onBlur}
          accessible
          accessibilityHint=""
          accessibilityLabel={placeholder && text && text !== placeholder ? placeholder : ''}
        />
        {children}
      </View>
      {(text || value) && !hideClear ? <ClearButton outlineColor={color} onPress={clear} /> : null}
    </View>
  );
}

/** In the browser "search" is a part of the page; a field for searching has a role of its own. */
const asSearchField = ({ accessibilityRole }: TextInputProps) =>
  accessibilityRole === 'search' ? ({ role: 'searchbox' } as const) : {};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'flex-start', alignItems: 'center' },
  // The whole height of the row can be pressed.
  box: { flex: 1, alignSelf: 'stretch' },
  field: { flexGrow: 1, width: '100%', padding: 0 },
});
