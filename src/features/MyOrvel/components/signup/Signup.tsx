import { type ReactNode, useRef } from 'react';
import { ScrollView, type ScrollViewInstance, StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { Button, fonts, H15, spacing, useTheme } from '@/designSystem';
import type { LanguageCode } from '@/i18n/languages';
import { translate } from '@/i18n/translate';
import { useSignupForm } from '../../hooks/useSignupForm';
import type { SignupValues } from '../../records';
import { type CheckedField, errorTextOf, type SignupText } from '../../rules/signup';
import { FormField, PasswordField } from '../forms/FormField';
import { BirthDateRow } from './BirthDateRow';
import { CheckRow } from './CheckRow';
import { GenderRow } from './GenderRow';
import { LanguageRow } from './LanguageRow';
import { AgreementRow, PolicyNote } from './LegalTexts';
import { YoungerUserConfirm } from './YoungerUserConfirm';

type SignupProps = {
  onGoToSignUp: (values: SignupValues) => void;
  isLoading: boolean;
  /** The language that the form proposes for the account. */
  appLanguage: LanguageCode;
  /** Stands above the form, and scrolls with it. */
  children?: ReactNode;
};

const asName = { autoCapitalize: 'words', autoComplete: 'off' } as const;
// As a one-time code, so that an iPhone lays no password of its own over the two fields.
const asPassword = { textContentType: 'oneTimeCode', autoComplete: 'off' } as const;

/** The form that makes an account. It checks what was entered and hands it to its owner, who sends it. */
export function Signup({ onGoToSignUp, isLoading, appLanguage, children }: SignupProps) {
  const { text_02 } = useTheme().colors;
  const page = useRef<ScrollViewInstance>(null);
  const scrollToTop = () => page.current?.scrollTo({ y: 0, animated: true });
  const { fields, errors, ...form } = useSignupForm({ appLanguage, onGoToSignUp, scrollToTop });

  const errorOf = (name: CheckedField) => {
    const text = errorTextOf(name, fields, errors);
    return text && translate(text);
  };

  const textField = (name: SignupText) => ({
    value: fields[name],
    disabled: isLoading,
    error: errorOf(name),
    // Two passwords that differ are the fault of neither.
    marks: errors[name] ? ('titleAndLine' as const) : ('nothing' as const),
    onChangeText: (text: string) => form.onChangeText(name, text),
  });

  return (
    <ScrollView ref={page} contentContainerStyle={styles.form} keyboardShouldPersistTaps="handled">
      {children}
      <H15 style={styles.introduction} fontFamily={fonts.book} color={text_02}>
        {translate('myorvel.account.signUpDescription')}
      </H15>
      <FormField
        {...textField('firstname')}
        {...asName}
        title={translate('myorvel.account.firstNameTitle')}
        textContentType="givenName"
      />
      <FormField
        {...textField('lastname')}
        {...asName}
        title={translate('myorvel.account.lastNameTitle')}
        textContentType="familyName"
      />
      <FormField
        {...textField('email')}
        title={translate('myorvel.account.emailTitle')}
        keyboardType="email-address"
        textContentType="emailAddress"
        autoComplete="email"
      />
      <PasswordField
        {...textField('password')}
        {...asPassword}
        title={translate('myorvel.account.passwordTitle')}
        isHidden={form.hidePassword}
        onToggle={() => form.handlePasswordVisibility('hidePassword')}
      />
      <PasswordField
        {...textField('confirmPassword')}
        {...asPassword}
        title={translate('myorvel.account.confirmPasswordTitle')}
        isConfirmation
        isHidden={form.hideConfirmPassword}
        onToggle={() => form.handlePasswordVisibility('hideConfirmPassword')}
      />
      <LanguageRow language={fields.language} disabled={isLoading} onChange={form.onChangeLanguage} />
      <BirthDateRow
        birthdate={fields.birthdate}
        language={fields.language}
        error={errorOf('birthdate')}
        onChange={form.onChangeBirthDate}
      />
      <GenderRow
        gender={fields.gender}
        disabled={isLoading}
        error={errorOf('gender')}
        onChange={form.onCheckedChangeGender}
      />
      <CheckRow
        sentence={translate('myorvel.account.commercialProposalText')}
        isChecked={fields.isPromoAllowed}
        disabled={isLoading}
        onToggle={form.onCheckedCommercialProposal}
      />
      <AgreementRow
        isChecked={fields.privacyPolicy}
        disabled={isLoading}
        onToggle={form.onCheckedPrivacyPolicy}
        onPressTerms={form.openTerms}
        onPressPrivacy={form.openPrivacy}
      />
      <Button
        type="primary"
        doesNetworkRequest
        style={styles.button}
        text={translate(isLoading ? 'global.isLoading' : 'myorvel.account.signup')}
        disabled={isLoading || !fields.privacyPolicy}
        onPress={form.onSignUp}
      />
      <SafeAreaView edges={['bottom']}>
        <PolicyNote onPress={form.openPrivacy} />
      </SafeAreaView>
      <YoungerUserConfirm
        visible={form.isVisibleYoungerModal}
        onRequestClose={form.closeModal}
        closeModal={form.closeModal}
        confirmModal={form.modalSignUp}
      />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  form: { paddingHorizontal: spacing['spacing-05'], paddingVertical: spacing['spacing-06'] },
  introduction: { marginBottom: spacing['spacing-06'] },
  button: { marginTop: spacing['spacing-05'] },
});
