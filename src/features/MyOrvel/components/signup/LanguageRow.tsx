import { useCallback, useMemo, useState } from 'react';
import { Keyboard, Pressable } from 'react-native';
import { PlatformSinglePicker } from '@/designSystem/pickers/PlatformSinglePicker';
import type { LanguageCode } from '@/i18n/languages';
import { translate } from '@/i18n/translate';
import { FormRow } from '../forms/FormRow';
import { ChosenValue } from './ChosenValue';

const languages = ['en', 'fr', 'nl', 'de'] as const;

const nameOf = (language: LanguageCode) => translate(`settings.languages.${language}`);

type LanguageRowProps = {
  language: LanguageCode;
  disabled: boolean;
  /** Keep it the same: an iPhone shows its sheet anew for another one. */
  onChange: (language: LanguageCode) => void;
};

export function LanguageRow({ language, disabled, onChange }: LanguageRowProps) {
  const [isLangModalVisible, setLangModalVisible] = useState(false);
  const items = useMemo(() => languages.map((value) => ({ label: nameOf(value), value })), []);
  const choose = useCallback(
    (chosen: LanguageCode) => {
      setLangModalVisible(false);
      onChange(chosen);
    },
    [onChange],
  );
  const title = translate('myorvel.account.language');

  return (
    <FormRow title={title}>
      <Pressable
        disabled={disabled}
        onPress={() => {
          Keyboard.dismiss();
          setLangModalVisible(true);
        }}
        accessibilityRole="button"
        accessibilityLabel={`${title}. ${nameOf(language)}`}
        accessibilityHint={translate('myorvel.account.tapToEdit')}
      >
        <ChosenValue
          text={nameOf(language)}
          icon={require('@/assets/icons/arrow-down.png')}
          isDimmed={disabled}
        />
      </Pressable>
      <PlatformSinglePicker
        title={translate('myorvel.account.languageSelectorTitle')}
        items={items}
        selectedItem={items.find(({ value }) => value === language)}
        visible={isLangModalVisible}
        onSelect={choose}
        onCancel={() => setLangModalVisible(false)}
      />
    </FormRow>
  );
}
