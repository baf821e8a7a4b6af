import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, fonts, H14, H15, spacing, useTheme } from '@/designSystem';
import { AboveKeyboard } from '@/designSystem/inputs/AboveKeyboard';
import { translate } from '@/i18n/translate';
import { getCurrentLanguage, isScreenReaderEnabled } from '@/store/app/selectors';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { login, signup } from '../../state/profile/actions';
import { getCreatedAccounts, isAuthenticating } from '../../state/profile/selectors';
import { SignInHelp } from '../overview/SignInHelp';
import { Signup } from './Signup';

type Props = {
  /** Says why a login is needed, where that is not for the basket. */
  loginDescription?: ReactNode;
  onResetPassword: () => void;
  onResendMail: () => void;
};

/** Both ways in on one page, for a visitor in the middle of a purchase. */
export function LoginSignupPanel({ loginDescription, ...help }: Props) {
  const dispatch = useAppDispatch();
  const isBusy = useAppSelector(isAuthenticating);
  const language = useAppSelector(getCurrentLanguage);
  const isScreenReaderOn = useAppSelector(isScreenReaderEnabled);

  return (
    <AboveKeyboard>
      <Signup
        // Whoever has signed up comes back to log in, and finds the form empty of their passwords.
        key={useAppSelector(getCreatedAccounts)}
        onGoToSignUp={(values) => dispatch(signup({ ...values, purchaseFlow: true }))}
        isLoading={isBusy}
        appLanguage={language}
      >
        {loginDescription ?? <BasketNeedsLogin />}
        <Button
          type="tertiary"
          text={translate(isBusy ? 'global.isLoading' : 'tickets.logInBtnLabel')}
          disabled={isBusy}
          onPress={() => dispatch(login())}
          style={styles.button}
        />
        <SignInHelp language={language} isScreenReaderEnabled={isScreenReaderOn} {...help} />
        <Or />
      </Signup>
    </AboveKeyboard>
  );
}

function BasketNeedsLogin() {
  const color = useTheme().colors.text_01;
  return (
    <H15 fontFamily={fonts.book} color={color}>
      {translate('checkout.loginWarning.loginMessage')}{' '}
      <H15 fontFamily={fonts.bold} color={color}>
        {translate('checkout.loginWarning.fillDataMessage')}
      </H15>
    </H15>
  );
}

function Or() {
  const { text_02, cell_separator_01 } = useTheme().colors;
  const line = <View style={[styles.line, { backgroundColor: cell_separator_01 }]} />;
  return (
    <View style={styles.divider}>
      {line}
      <H14 fontFamily={fonts.medium} color={text_02}>
        {translate('global.or').toUpperCase()}
      </H14>
      {line}
    </View>
  );
}

const styles = StyleSheet.create({
  button: { marginTop: spacing['spacing-06'] },
  divider: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing['spacing-04'],
    marginVertical: spacing['spacing-06'],
  },
  line: { flex: 1, height: 1 },
});
