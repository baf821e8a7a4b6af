import { Pressable, StyleSheet, View } from 'react-native';
import { fonts, H17, RadioButtonIcon, spacing, useTheme } from '@/designSystem';
import { onKeys } from '@/designSystem/inputs/onKeys';
import { translate } from '@/i18n/translate';
import type { SignupValues } from '../../records';
import { FormRow } from '../forms/FormRow';

type Gender = SignupValues['gender'];

const choices = [
  ['M', 'myorvel.account.gender.male.short'],
  ['F', 'myorvel.account.gender.female.short'],
] as const;

type GenderRowProps = {
  gender: Gender | '';
  disabled: boolean;
  error?: string;
  onChange: (gender: Gender) => void;
};

export function GenderRow({ gender, disabled, error, onChange }: GenderRowProps) {
  const { text_01, text_02 } = useTheme().colors;
  const title = translate('myorvel.account.genderTitle');
  return (
    <FormRow title={title} error={error}>
      <View style={styles.choices} role="radiogroup" aria-label={title}>
        {choices.map(([value, label]) => (
          <Pressable
            key={value}
            style={styles.choice}
            disabled={disabled}
            onPress={() => onChange(value)}
            {...(!disabled && onKeys({ ' ': () => onChange(value) }))}
            accessibilityRole="radio"
            aria-checked={value === gender}
          >
            <RadioButtonIcon circleIcon isChecked={value === gender} disabled={disabled} />
            <H17 fontFamily={fonts.book} color={disabled ? text_02 : text_01}>
              {translate(label)}
            </H17>
          </Pressable>
        ))}
      </View>
    </FormRow>
  );
}

const styles = StyleSheet.create({
  choices: { flexDirection: 'row', flexWrap: 'wrap', columnGap: spacing['spacing-07'] },
  choice: { minHeight: 44, flexDirection: 'row', alignItems: 'center', gap: spacing['spacing-04'] },
});
