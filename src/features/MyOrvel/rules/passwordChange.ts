export const passwordFields = ['currentPass', 'newPass', 'confirmNewPass'] as const;

type PasswordFieldName = (typeof passwordFields)[number];
export type Passwords = Record<PasswordFieldName, string>;

/** A field's flag says that it is empty; `equalPasswords` that the new password and its confirmation differ. */
export type PasswordErrors = Record<PasswordFieldName | 'equalPasswords', boolean>;

/** Blanks around a password are no part of it, those within are. */
export function validateFields({ currentPass, newPass, confirmNewPass }: Passwords) {
  const [currentPassword, newPassword, confirmation] = [
    currentPass.trim(),
    newPass.trim(),
    confirmNewPass.trim(),
  ];
  const errors: PasswordErrors = {
    currentPass: !currentPassword,
    newPass: !newPassword,
    confirmNewPass: !confirmation,
    equalPasswords: newPassword !== confirmation,
  };
  return { errors, change: { currentPassword, newPassword } };
}

/** What stands under a field. */
export function errorOf(field: PasswordFieldName, errors: Partial<PasswordErrors>) {
  if (errors[field]) return 'myorvel.errors.requiredField';
  return errors.equalPasswords && field !== 'currentPass' ? 'myorvel.errors.differentPassword' : undefined;
}
