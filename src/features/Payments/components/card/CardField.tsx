import { type ReactNode, useEffect } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { fonts, H13, spacing, useTheme } from '@/designSystem';
import { MaskedInput, type MaskedInputProps } from '@/designSystem/inputs/MaskedInput';
import { translate } from '@/i18n/translate';
import { screenReader } from '@/platform/screenReader';

export type FieldHandlers = {
  onChange: (text: string) => void;
  onFocus: () => void;
  onBlur: () => void;
  /** The return key. */
  onSubmit: () => void;
};

type CardFieldProps = FieldHandlers &
  Omit<MaskedInputProps, keyof FieldHandlers | 'onChangeText'> & {
    label: string;
    isValid: boolean;
    /** That of its error line. */
    errorId: string;
    isScreenReaderEnabled?: boolean;
    style?: StyleProp<ViewStyle>;
    /** Stands at the end of the line. */
    children?: ReactNode;
  };

/** A label, and under it a field on a line. */
export function CardField(props: CardFieldProps) {
  const { label, isValid, errorId, isScreenReaderEnabled, onChange, onSubmit, style, children, ...input } =
    props;
  const { primary_01, error_text_02, text_input_line_01 } = useTheme().colors;
  return (
    <View style={[styles.field, { borderBottomColor: text_input_line_01 }, style]}>
      <H13 fontFamily={fonts.book} color={isValid ? primary_01 : error_text_02} aria-hidden>
        {label}
      </H13>
      <View style={styles.line}>
        <MaskedInput
          {...input}
          {...(!isValid && { 'aria-invalid': true, 'aria-describedby': errorId })}
          {...(isScreenReaderEnabled && {
            returnKeyType: 'done',
            returnKeyLabel: translate('global.buttons.done'),
          })}
          accessibilityLabel={label}
          onChangeText={onChange}
          onSubmitEditing={onSubmit}
        />
        {children}
      </View>
    </View>
  );
}

/** It keeps its room while it is empty: an error must not move what the traveller is about to press. */
export function ErrorLine({ id, text, isValid }: { id: string; text: string; isValid: boolean }) {
  const color = useTheme().colors.error_text_02;
  // By now the traveller is in another field.
  useEffect(() => {
    if (!isValid) screenReader.announce(text);
  }, [isValid, text]);
  return (
    <H13 id={id} style={styles.error} fontFamily={fonts.book} color={color} aria-hidden={isValid}>
      {isValid ? '\u00a0' : text}
    </H13>
  );
}

const styles = StyleSheet.create({
  field: { minHeight: 60, justifyContent: 'flex-end', borderBottomWidth: 2 },
  line: { flexDirection: 'row', alignItems: 'center', gap: spacing['spacing-03'] },
  error: { marginTop: spacing['spacing-02'] },
});
