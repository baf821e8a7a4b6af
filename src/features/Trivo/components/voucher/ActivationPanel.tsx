import { StyleSheet, View } from 'react-native';
import { Alert, Button, DatePicker, fonts, H14, H17, spacing, useTheme } from '@/designSystem';
import type { LanguageCode } from '@/i18n/languages';
import { toUIDate } from '@/utils/dates/format';

type Props = {
  description: string;
  buttonText: string;
  /** What keeps the day from being activated. */
  alertText: string;
  isError: boolean;
  language: LanguageCode;
  onPress: () => void;
};

/** Activates a day of travel on a subscription. That can only be today. No screen shows it. */
export function ActivationPanel({ description, buttonText, alertText, isError, language, onPress }: Props) {
  const { text_01, link_01 } = useTheme().colors;
  const today = new Date();
  return (
    <View style={styles.panel}>
      <H14 fontFamily={fonts.book} color={text_01}>
        {description}
      </H14>
      <DatePicker
        date={today}
        minDate={today}
        maxDate={today}
        onChange={() => {}}
        isPreset
        locale={language}
        component={
          <H17 fontFamily={fonts.medium} color={link_01}>
            {toUIDate(today, '/')}
          </H17>
        }
      />
      {isError && <Alert type="danger" size="small" text={alertText} />}
      <Button type="primary" text={buttonText} disabled={isError} onPress={onPress} doesNetworkRequest />
    </View>
  );
}

const styles = StyleSheet.create({ panel: { gap: spacing['spacing-05'], padding: spacing['spacing-05'] } });
