/*
 * Draws one paragraph: a message, followed by pressable words in the link colour that call the
 * given handler. Those words are nested in the message, so that they wrap along with it, and are
 * presented to screen readers as a button.
 */
import { StyleSheet } from 'react-native';
import { fonts, H15, spacing, useTheme } from '@/designSystem';
import { translate } from '@/i18n/translate';

/** Tells that the phone lets no alerts through, and leads to the permission. */
export function TravelPermissionWarning({ onPressLink }: { onPressLink: () => void }) {
  const { text_02, link_01 } = useTheme().colors;
  return (
    <H15 fontFamily={fonts.book} color={text_02} style={styles.paragraph}>
      {translate('travelAlerts.travelPermissionWarningMessage.text')}{' '}
      <H15 fontFamily={fonts.medium} color={link_01} onPress={onPressLink} accessibilityRole="button">
        {translate('travelAlerts.travelPermissionWarningMessage.callToActionText')}
      </H15>
    </H15>
  );
}

const styles = StyleSheet.create({
  paragraph: { paddingTop: spacing['spacing-05'], paddingHorizontal: spacing['spacing-05'] },
});
