/*
 * Two account forms share one body that takes an address, checks it and dispatches the action its
 * caller builds from it. The typed text and the refusal live in the component, while the busy flag
 * comes from the store and locks field and button together. Pressing the button and submitting
 * from the keyboard end in the same function. The outcome of the request isn't handled here.
 */
import type { Action } from '@reduxjs/toolkit';
import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { fonts, H16, H22, NetworkButton, spacing, useTheme } from '@/designSystem';
import { useWhenOnline } from '@/designSystem/buttons/NetworkButton';
import { alert } from '@/designSystem/overlays/alert';
import { type TextKey, translate } from '@/i18n/translate';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { isValidEmail } from '../../rules/email';
import { resetPass, sendEmail } from '../../state/profile/actions';
import { isLoading } from '../../state/profile/selectors';
import { FormField } from './FormField';
import { HelpLine } from './HelpLine';

/**
 * The texts are translation keys, not finished words. The caller decides what is asked for,
 * through the action that it makes of the trimmed address.
 */
type EmailFormProps = Record<'title' | 'description' | 'button', TextKey> & {
  request: (email: string) => Action;
};

/** Asks for a mail to an address. */
function EmailForm({ title, description, button, request }: EmailFormProps) {
  const dispatch = useAppDispatch();
  const { colors } = useTheme();
  const isBusy = useAppSelector(isLoading);
  const [email, setEmail] = useState('');
  // Set by a failed attempt to send, not while typing, so a half-written address shows no error.
  const [isRefused, setRefused] = useState(false);

  const change = (text: string) => {
    setEmail(text);
    // The old error goes with the first change, as it no longer fits the text.
    setRefused(false);
  };
  const send = () => {
    // The keyboard's submit key leads here as well as the button, so a running request is guarded
    // against here too.
    if (isBusy) return;
    // Keyboards add a blank behind an address that they complete.
    const address = email.trim();
    // What is checked is also what is sent: the trimmed text, not the field's own.
    const isValid = isValidEmail(address);
    setRefused(!isValid);
    if (isValid) dispatch(request(address));
    else alert(translate('settings.fillRequiredFields'));
  };

  return (
    <ScrollView
      contentContainerStyle={styles.form}
      keyboardShouldPersistTaps="handled"
      automaticallyAdjustKeyboardInsets
    >
      <H22 fontFamily={fonts.medium} color={colors.text_01} maxFontSizeMultiplier={1.5}>
        {translate(title)}
      </H22>
      <H16 style={styles.description} color={colors.text_02}>
        {translate(description)}
      </H16>
      <FormField
        title={translate('myorvel.account.emailAddressTitle')}
        error={isRefused ? translate('myorvel.errors.email') : undefined}
        disabled={isBusy}
        keyboardType="email-address"
        autoComplete="email"
        onChangeText={change}
        onSubmitEditing={useWhenOnline(send)}
      />
      <NetworkButton
        type="primary"
        text={translate(isBusy ? 'global.isLoading' : button)}
        disabled={isBusy}
        onPress={send}
      />
      <HelpLine />
    </ScrollView>
  );
}

export const ResendConfirmationContainer = () => (
  <EmailForm
    title="myorvel.account.activationText"
    description="myorvel.account.activationDescription"
    button="myorvel.account.sendEmail"
    request={(email) => sendEmail({ email })}
  />
);

/**
 * This action creator takes the bare address, so it is passed as it is; the other form has to wrap
 * the address in an object.
 */
export const ResetPasswordContainer = () => (
  <EmailForm
    title="myorvel.account.forgotPassword"
    description="myorvel.account.forgotPasswordDescription"
    button="myorvel.account.resetPassword"
    request={resetPass}
  />
);

const styles = StyleSheet.create({
  form: { paddingHorizontal: spacing['spacing-05'], paddingVertical: spacing['spacing-06'] },
  description: { marginTop: spacing['spacing-03'], marginBottom: spacing['spacing-07'] },
});
