import { type ReactNode, useId } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { fonts, Icon, IconKeys, Input, type InputProps, useTheme } from '@/designSystem';
import { translate } from '@/i18n/translate';
import { FormRow, type FormRowProps } from './FormRow';

type FormFieldProps = FormRowProps &
  Omit<InputProps, 'style' | 'placeholder' | 'editable' | 'children'> & {
    /** Stands at the end of the line. */
    children?: ReactNode;
  };

/** A text field of an account form. It neither corrects nor capitalises, unless it is told to. */
export function FormField({ title, error, marks, disabled, hideClear, children, ...input }: FormFieldProps) {
  const { text_01, text_03 } = useTheme().colors;
  const errorId = useId();
  return (
    <FormRow title={title} error={error} errorId={errorId} marks={marks}>
      <View style={styles.line}>
        <Input
          autoCorrect={false}
          autoCapitalize="none"
          {...input}
          {...(error && { 'aria-invalid': true, 'aria-label': title, 'aria-describedby': errorId })}
          style={[styles.input, { color: disabled ? text_03 : text_01 }]}
          placeholder={title}
          editable={!disabled}
          hideClear={hideClear || disabled}
        />
        {children}
      </View>
    </FormRow>
  );
}

type PasswordFieldProps = Omit<FormFieldProps, 'children' | 'hideClear' | 'secureTextEntry'> & {
  isHidden: boolean;
  onToggle: () => void;
  /** Whether it asks for a password the second time: its eye then says so. */
  isConfirmation?: boolean;
};

/** A field for a password, with an eye that shows and hides the text, also while the field is disabled. */
export function PasswordField({ isHidden, onToggle, isConfirmation, ...field }: PasswordFieldProps) {
  const { text_02, text_04 } = useTheme().colors;
  const deed = `${isHidden ? 'show' : 'hide'}${isConfirmation ? 'Confirm' : ''}Password` as const;
  return (
    // With the usual keyboard, an iPhone changes apostrophes and dashes while the text shows.
    <FormField {...field} hideClear secureTextEntry={isHidden} keyboardType="ascii-capable">
      <Pressable
        style={styles.eye}
        onPress={onToggle}
        accessibilityRole="button"
        accessibilityLabel={translate(`myorvel.account.accessibility.${deed}`)}
      >
        <Icon name={IconKeys.EYE} flat size={20} color={isHidden || field.disabled ? text_04 : text_02} />
      </Pressable>
    </FormField>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row' },
  input: { flex: 1, minHeight: 44, fontSize: 17, fontFamily: fonts.book },
  eye: { width: 44, alignItems: 'flex-end', justifyContent: 'center' },
});
