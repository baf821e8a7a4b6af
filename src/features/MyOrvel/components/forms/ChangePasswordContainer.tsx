/*
 * Runs the form to change a password: it keeps the typed texts, which fields are hidden, and the
 * errors of the last attempt. Submitting checks the texts with validateFields, then either shows
 * and announces the faults or hands the change to changePass. The request belongs to the caller,
 * who reports its progress through isLoading; meanwhile the fields and the button are disabled.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { clearOfFloatingButton, FloatingButton, spacing } from '@/designSystem';
import { useWhenOnline } from '@/designSystem/buttons/NetworkButton';
import { translate, withColon } from '@/i18n/translate';
import { screenReader } from '@/platform/screenReader';
import {
  errorOf,
  type PasswordErrors,
  type Passwords,
  passwordFields,
  validateFields,
} from '../../rules/passwordChange';
import { PasswordField } from './FormField';

type ChangePasswordContainerProps = {
  isLoading: boolean;
  changePass: (change: { currentPassword: string; newPassword: string }) => void;
};

/**
 * Keyed by field name, and used both above the fields and in the spoken faults.
 */
const titles = {
  currentPass: 'myorvel.account.currentPassword',
  newPass: 'myorvel.account.newPassword',
  confirmNewPass: 'myorvel.account.confirmNewPassword',
} as const;

export function ChangePasswordContainer({ isLoading, changePass }: ChangePasswordContainerProps) {
  const [typed, setTyped] = useState<Passwords>({ currentPass: '', newPass: '', confirmNewPass: '' });
  const [hidden, setHidden] = useState({ currentPass: true, newPass: true, confirmNewPass: true });
  // Set only on submitting, so an error stays in view while the user types, until the next
  // attempt.
  const [errors, setErrors] = useState<Partial<PasswordErrors>>({});

  const handleChangePass = () => {
    // Stops a second change while one is under way, also when the submit comes from the keyboard
    // rather than the disabled button.
    if (isLoading) return;
    // The result is used directly below, because the state set by setErrors is not readable until
    // the next render.
    const checked = validateFields(typed);
    setErrors(checked.errors);
    // Follows the order of the fields and skips those without an error, as flatMap drops empty
    // arrays. If only the new password is wrong, the list has one entry: its title with a colon, a
    // space and the error.
    const faults = passwordFields.flatMap((field) => {
      const error = errorOf(field, checked.errors);
      return error ? `${withColon(translate(titles[field]))} ${translate(error)}` : [];
    });
    // No alert tells of them.
    if (faults.length > 0) screenReader.announce(faults.join(' '));
    else changePass(checked.change);
  };
  // The keyboard's submit bypasses the button and its doesNetworkRequest, so the handler is
  // wrapped here for the last field.
  const submitByKey = useWhenOnline(handleChangePass);

  return (
    <View style={styles.body}>
      <ScrollView
        {...clearOfFloatingButton()}
        keyboardShouldPersistTaps="handled"
        automaticallyAdjustKeyboardInsets
      >
        <View style={styles.fields}>
          {passwordFields.map((field) => {
            // Comes from the last attempt, not from the text as it is now. When equalPasswords is
            // set, the new password is also marked with a line.
            const error = errorOf(field, errors);
            return (
              <PasswordField
                key={field}
                title={translate(titles[field])}
                error={error && translate(error)}
                marks={field === 'newPass' && errors.equalPasswords ? 'line' : 'nothing'}
                disabled={isLoading}
                isConfirmation={field === 'confirmNewPass'}
                isHidden={hidden[field]}
                onToggle={() => setHidden({ ...hidden, [field]: !hidden[field] })}
                textContentType={field === 'currentPass' ? 'password' : 'newPassword'}
                autoComplete={field === 'currentPass' ? 'current-password' : 'new-password'}
                // A password manager fills two fields at once.
                onChangeText={(text) => setTyped((before) => ({ ...before, [field]: text }))}
                onSubmitEditing={field === 'confirmNewPass' ? submitByKey : undefined}
              />
            );
          })}
        </View>
      </ScrollView>
      <FloatingButton
        type="primary"
        text={translate(isLoading ? 'myorvel.account.changingPassword' : 'myorvel.account.changePassword')}
        includeSafeArea={false}
        doesNetworkRequest
        disabled={isLoading}
        onPress={handleChangePass}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  body: { flex: 1 },
  fields: { paddingHorizontal: spacing['spacing-05'], paddingTop: spacing['spacing-06'] },
});
