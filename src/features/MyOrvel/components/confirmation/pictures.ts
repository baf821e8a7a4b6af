/**
 * Holds each picture in a light and a dark form, under the theme names by which
 * ConfirmationTemplate picks one. The paths are literal because the bundler resolves `require` at
 * build time.
 */
export const accountActivation = {
  light: require('@/assets/images/accountActivationLight.png'),
  dark: require('@/assets/images/accountActivationDark.png'),
};

export const passwordconfirmation = {
  light: require('@/assets/images/passwordconfirmationLight.png'),
  dark: require('@/assets/images/passwordconfirmationDark.png'),
};

export const signupcomplete = {
  light: require('@/assets/images/signupcompleteLight.png'),
  dark: require('@/assets/images/signupcompleteDark.png'),
};
