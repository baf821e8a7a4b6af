import { useCallback, useState } from 'react';
import { Keyboard } from 'react-native';
import { alert } from '@/designSystem/overlays/alert';
import type { LanguageCode } from '@/i18n/languages';
import { translate } from '@/i18n/translate';
import { HapticEvents, triggerHaptic } from '@/services/haptics';
import { toDateString } from '@/utils/dates/format';
import { Links } from '../effects/links/website';
import type { SignupValues } from '../records';
import {
  checkSignup,
  emptySignup,
  isUnderAge,
  type SignupErrors,
  type SignupFields,
  type SignupText,
  toSignupValues,
} from '../rules/signup';

type Owner = {
  appLanguage: LanguageCode;
  onGoToSignUp: (values: SignupValues) => void;
  /** Brings the first fields back into sight. */
  scrollToTop: () => void;
};

/** What the sign-up form holds, and what its controls do. Nothing of it is saved. */
export function useSignupForm({ appLanguage, onGoToSignUp, scrollToTop }: Owner) {
  const [fields, setFields] = useState(() => emptySignup(appLanguage));
  const [errors, setErrors] = useState<SignupErrors>({});
  const [hidden, setHidden] = useState({ hidePassword: true, hideConfirmPassword: true });
  const [isVisibleYoungerModal, setVisibleYoungerModal] = useState(false);
  const values = toSignupValues(fields);

  const change = useCallback(
    (changes: Partial<SignupFields>) => setFields((before) => ({ ...before, ...changes })),
    [],
  );

  const toggle = (consent: 'isPromoAllowed' | 'privacyPolicy') => {
    triggerHaptic(HapticEvents.CHECK_CHECKBOX);
    change({ [consent]: !fields[consent] });
    Keyboard.dismiss();
  };

  const validateFields = () => {
    const found = checkSignup(fields);
    if (found.firstname || found.lastname || found.email) scrollToTop();
    setErrors(found);
    return !Object.values(found).includes(true);
  };

  const closeModal = () => setVisibleYoungerModal(false);

  return {
    fields,
    errors,
    ...hidden,
    isVisibleYoungerModal,

    onChangeText: (name: SignupText, text: string) => {
      change({ [name]: text });
      setErrors((before) => ({ ...before, [name]: false }));
    },
    handlePasswordVisibility: (flag: keyof typeof hidden) => setHidden({ ...hidden, [flag]: !hidden[flag] }),
    onChangeLanguage: useCallback((language: LanguageCode) => change({ language }), [change]),
    onChangeBirthDate: (birthdate: string) => change({ birthdate }),
    onCheckedChangeGender: (gender: SignupValues['gender']) => {
      if (gender !== fields.gender) triggerHaptic(HapticEvents.CHECK_CHECKBOX);
      change({ gender });
    },
    onCheckedCommercialProposal: () => toggle('isPromoAllowed'),
    onCheckedPrivacyPolicy: () => toggle('privacyPolicy'),

    // In the language of the account, which need not be the app's.
    openTerms: () => Links.openTermsConditions(fields.language),
    openPrivacy: () => Links.openPrivacyLink(fields.language),

    onSignUp: () => {
      if (!validateFields() || !values)
        alert(translate('global.alert'), translate('settings.fillRequiredFields'));
      else if (isUnderAge(values.birthdate, toDateString())) setVisibleYoungerModal(true);
      else onGoToSignUp(values);
    },
    closeModal,
    modalSignUp: () => {
      closeModal();
      if (values) onGoToSignUp(values);
    },
  };
}
