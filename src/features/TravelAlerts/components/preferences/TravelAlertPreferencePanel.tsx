/*
 * Draws the form that makes a favourite of a trip or edits an existing one, in a panel with the
 * submit button in its footer. The presence of a subscription decides which: it adds headings, a
 * delete section and a status banner, and makes submitting call onSave instead of onNew. The
 * choices live in the form hook, and each render derives from them, the trip and the day whether
 * submitting is allowed. Nothing is stored from here; the results go up through the callbacks.
 */
import { StyleSheet, View } from 'react-native';
import {
  Button,
  fonts,
  H13,
  H15,
  SlideDownPanelDeleteSection,
  SwitchRow,
  spacing,
  type Theme,
  type Themed,
  withTheme,
} from '@/designSystem';
import { alert } from '@/designSystem/overlays/alert';
import { BottomPanel } from '@/designSystem/panels/BottomPanel';
import type { Trip } from '@/features/RoutePlanner/records';
import { getDepartureAndDestinationDetails } from '@/features/RoutePlanner/rules/legs';
import { translate } from '@/i18n/translate';
import { useAnnouncementOfChange } from '@/services/accessibility';
import { useTime } from '@/services/clock';
import type { KnownStatus } from '@/store/app/actions';
import type { AlertPreferences, TravelAlertSubscription } from '../../records';
import { getTravelAlertSubscriptionStatus } from '../../rules/notifications';
import {
  isWeekPlanningValid,
  leavesAfterSunday,
  shouldTravelAlertSubscriptionBeBlocked,
} from '../../rules/preferences';
import { hasPlannedDay } from '../../rules/weekPlanning';
import { askToRemove } from '../askToRemove';
import { NotificationStatusBanner } from './NotificationStatusBanner';
import { usePreferencesForm } from './usePreferencesForm';
import { WeekdayPicker } from './WeekdayPicker';

type Props = {
  isVisible: boolean;
  trip: Trip;
  /** Without one the form makes a new favourite. */
  subscription?: TravelAlertSubscription;
  /**
   * With 'unavailable' the whole block about notifications is left out, switch included.
   */
  notificationPermission: KnownStatus;
  togglePushNotificationsPermission: () => void;
  onNew: (payload: { trip: Trip; params: AlertPreferences }) => void;
  /**
   * Gets the complete subscription with the choices laid over it, not just what was changed.
   */
  onSave: (payload: { subscription: TravelAlertSubscription }) => void;
  onRemove: (subscriptionId: string) => void;
  /**
   * Gets no choices: what was not submitted is not passed on.
   */
  onClose: () => void;
};

/**
 * The divided style is for an existing favourite, where the blocks follow a delete section and
 * have headings. The form for a new one goes without the lines.
 */
const createStyles = ({ colors }: Theme) =>
  StyleSheet.create({
    block: { paddingHorizontal: spacing['spacing-05'] },
    divided: {
      paddingTop: spacing['spacing-05'],
      borderTopWidth: 1,
      borderTopColor: colors.cell_separator_01,
    },
    heading: { marginBottom: spacing['spacing-04'], color: colors.text_01 },
    description: { color: colors.text_02 },
    wayOut: {
      marginTop: spacing['spacing-05'],
      marginHorizontal: spacing['spacing-05'],
      textAlign: 'center',
      color: colors.text_01,
    },
    submit: { marginTop: spacing['spacing-05'], marginBottom: 0, marginHorizontal: spacing['spacing-05'] },
  });

function Panel(props: Props & Themed<typeof createStyles>) {
  const { trip, subscription, notificationPermission, styles } = props;
  // Each status other than 'granted' counts as no permission here, 'unavailable' included.
  const isGranted = notificationPermission === 'granted';
  // What is in preferences is both shown and submitted; the setters and notificationsTouched stay
  // in form.
  const { preferences, ...form } = usePreferencesForm(trip, subscription, isGranted);
  const { weekPlanning, isRecurrent, isEnabled } = preferences;
  // The name kept in the subscription goes first. An empty name falls through to the trip's own as
  // well, which ?? would not do. If neither gives one, the header uses its fixed title.
  const to =
    subscription?.trip.metadata.destination.name || getDepartureAndDestinationDetails(trip)?.destination.name;
  const now = useTime('day');
  // Holds back a new favourite for one time whose trip leaves after Sunday. Switching on the
  // weekly repeat lifts this at once, and an existing favourite is not subject to it.
  const isTooFarAhead = !subscription && !isRecurrent && leavesAfterSunday(trip, now);
  // Both checks have to pass, and both are done again on each render, so that the button follows
  // the switches and the days directly.
  const canSubmit = isWeekPlanningValid(weekPlanning, isRecurrent, now) && !isTooFarAhead;
  const missing = hasPlannedDay(weekPlanning) ? 'tripInPast' : 'weekplanningNotValidAlert';
  // Undefined as long as submitting is allowed, which also takes the text above the button away.
  const wayOut = canSubmit ? undefined : translate(`travelAlerts.${missing}.description`);
  // Called with or without a text, since a hook may not be skipped on some renders.
  useAnnouncementOfChange(wayOut);

  // The form hears of the choice whatever the permission is. Without the permission a press also
  // asks for it, whichever way the switch was turned.
  const switchNotifications = (isOn: boolean) => {
    form.chooseNotifications(isOn);
    if (!isGranted) props.togglePushNotificationsPermission();
  };

  // An existing favourite is saved without the check on the trip. For a new one the check runs at
  // the press, and when it blocks, an alert is all that happens: no callback is called, so the
  // panel stays open with its choices.
  const submit = () => {
    // The order of the spreads matters: the choices come last and replace the stored ones, while
    // fields that the form does not hold, such as the id, are kept.
    if (subscription) props.onSave({ subscription: { ...subscription, ...preferences } });
    else if (shouldTravelAlertSubscriptionBeBlocked(trip, isRecurrent))
      alert(translate('travelAlerts.tripInPast.title'), translate('travelAlerts.tripInPast.description'));
    else props.onNew({ trip, params: preferences });
  };

  // A plain function that is called, not a component: a component defined inside Panel would be a
  // new one on each render and be mounted anew.
  const heading = (text: string) => (
    <H15
      fontFamily={fonts.medium}
      style={styles.heading}
      maxFontSizeMultiplier={2.4}
      accessibilityRole="header"
    >
      {text}
    </H15>
  );

  // With the permission the banner is told the position of the switch, and without it what is
  // stored. Take a favourite stored as on: switched off, the banner gets isEnabled false and
  // statusChangedInForm true. Switched on again, the two values are equal and statusChangedInForm
  // is false, although the switch was touched.
  return (
    <BottomPanel
      isVisible={props.isVisible}
      // biome-ignore lint/plugin: a name, the same in every language
      headerText={to ? translate('journey.tripTo', { location: to }) : 'Travel Alert'}
      onClose={props.onClose}
      footer={
        <>
          {wayOut && (
            <H13 fontFamily={fonts.book} style={styles.wayOut} maxFontSizeMultiplier={2.7}>
              {wayOut}
            </H13>
          )}
          <Button
            type="primary"
            text={translate('global.buttons.submit')}
            disabled={!canSubmit}
            onPress={submit}
            style={styles.submit}
          />
        </>
      }
    >
      {subscription && (
        <SlideDownPanelDeleteSection
          deleteText={translate('settings.removeApply')}
          onDeletePress={() => askToRemove(to, () => props.onRemove(subscription.id))}
        />
      )}
      <View style={[styles.block, subscription && styles.divided]}>
        {subscription && heading(translate('travelAlerts.editTripTo', { to }))}
        <WeekdayPicker
          weekPlanning={weekPlanning}
          serviceDays={trip.serviceDays}
          onChange={form.setWeekPlanning}
        />
        <SwitchRow
          text={translate('settings.repeatWeekly')}
          isOn={isRecurrent}
          onChange={form.setRecurrent}
          maxFontSizeMultiplier={1.9}
        />
      </View>
      {notificationPermission !== 'unavailable' && (
        <View style={[styles.block, subscription && styles.divided]}>
          {subscription && (
            <>
              {heading(translate('travelAlerts.pushNotificationStatus.title'))}
              <NotificationStatusBanner
                subscriptionStatus={getTravelAlertSubscriptionStatus(
                  notificationPermission,
                  isGranted ? { ...subscription, isEnabled } : subscription,
                )}
                statusChangedInForm={form.notificationsTouched && isEnabled !== subscription.isEnabled}
              />
            </>
          )}
          <SwitchRow
            text={translate('travelAlerts.enableNotifications')}
            isOn={isEnabled}
            onChange={switchNotifications}
            maxFontSizeMultiplier={1.9}
          />
          <H13 fontFamily={fonts.book} style={styles.description} maxFontSizeMultiplier={2.7}>
            {translate('settings.pushNotificationsDescription')}
          </H13>
        </View>
      )}
    </BottomPanel>
  );
}

/** On which days a trip is followed, whether every week, and whether with notifications. */
export const TravelAlertPreferencePanel = withTheme(createStyles, Panel);
