import { DatePicker } from '@/designSystem';
import type { LanguageCode } from '@/i18n/languages';
import { translate } from '@/i18n/translate';
import { toDateString, toUIDate } from '@/utils/dates/format';
import { FormRow } from '../forms/FormRow';
import { ChosenValue } from './ChosenValue';

type BirthDateRowProps = {
  birthdate?: string;
  language: LanguageCode;
  error?: string;
  onChange: (birthdate: string) => void;
};

export function BirthDateRow({ birthdate, language, error, onChange }: BirthDateRowProps) {
  const title = translate('myorvel.account.birthDateTitle');
  // A day, not an instant: Android's open dialog starts over when its date changes.
  const today = toDateString();
  const text = birthdate ? toUIDate(birthdate, '/') : translate('global.datePlaceholder');
  return (
    <FormRow title={title} error={error}>
      <DatePicker
        date={birthdate ?? today}
        minDate="1900-01-01"
        maxDate={today}
        locale={language}
        onChange={(picked) => onChange(toDateString(picked))}
        accessibilityLabel={title}
        component={
          <ChosenValue text={text} icon={require('@/assets/icons/calendar.png')} isDimmed={!birthdate} />
        }
      />
    </FormRow>
  );
}
