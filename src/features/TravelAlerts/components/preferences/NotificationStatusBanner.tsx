/*
 * Draws a coloured strip with a bell and a sentence about a favourite's notifications. The status
 * picks the three colours from a table and, together with whether the form has changed it, the
 * sentence. Both are worked out by the parent, and no state is kept here.
 */
import { StyleSheet, View } from 'react-native';
import { type ColorToken, fonts, H14, spacing, TintedImage, useTheme } from '@/designSystem';
import { translate } from '@/i18n/translate';
import { fontMultiplierIsBelowThreshold } from '@/services/accessibility';
import type { TravelAlertSubscriptionStatus } from '../../records';

type Props = { subscriptionStatus: TravelAlertSubscriptionStatus; statusChangedInForm: boolean };

/**
 * The type asks for an entry per status, so a new status does not compile until it has its
 * colours. The entries are names of colours, looked up in the theme while drawing.
 */
const looks: Record<TravelAlertSubscriptionStatus, Record<'strip' | 'bell' | 'text', ColorToken>> = {
  subscribed: { strip: 'ta_notifications_active_ui_01', bell: 'favourite_selected_01', text: 'text_01' },
  unsubscribed: { strip: 'ta_notifications_disabled_ui_01', bell: 'text_05', text: 'text_01' },
  missing_permission: { strip: 'error_ui_01', bell: 'ta_notifications_error_icon_01', text: 'error_text_01' },
};

function textOf({ subscriptionStatus, statusChangedInForm }: Props): string {
  const texts = 'travelAlerts.pushNotificationStatus';
  // Comes first, because without the permission it makes no difference what was changed in the
  // form.
  if (subscriptionStatus === 'missing_permission') return translate(`${texts}.noPermission`);
  const isOn = subscriptionStatus === 'subscribed';
  if (!statusChangedInForm) return translate(`${texts}.${isOn ? 'subscribed' : 'unSubscribed'}`);
  // The sentence about the future names the button to press, with the same translation key that
  // the panel uses for its submit button, so that the two agree. For example, subscribed and
  // changed gives willBeSubscribed, where unchanged gives subscribed.
  const buttonText = translate('global.buttons.submit');
  return translate(`${texts}.${isOn ? 'willBeSubscribed' : 'willBeUnsubscribed'}`, { buttonText });
}

/** Whether a favourite's notifications reach the traveller, or will once the form is submitted. */
export function NotificationStatusBanner(props: Props) {
  const { colors } = useTheme();
  const { strip, bell, text } = looks[props.subscriptionStatus];
  return (
    <View
      style={[
        styles.strip,
        fontMultiplierIsBelowThreshold(1.6) && styles.line,
        { backgroundColor: colors[strip] },
      ]}
    >
      <TintedImage source={require('@/assets/icons/bell.png')} size={18} color={colors[bell]} />
      <H14 fontFamily={fonts.book} color={colors[text]} style={styles.text}>
        {textOf(props)}
      </H14>
    </View>
  );
}

/**
 * In large letters the line style is left out and the bell stands above the text. In a row,
 * flexShrink makes a long text wrap instead of running out of the strip.
 */
const styles = StyleSheet.create({
  strip: { gap: spacing['spacing-04'], padding: spacing['spacing-04'], borderRadius: 5 },
  line: { flexDirection: 'row', alignItems: 'center' },
  text: { flexShrink: 1 },
});
