import { type AlertButton, alert } from '@/designSystem/overlays/alert';
import { offerChoices } from '@/designSystem/overlays/alert/offerChoices';
import type { Trip } from '@/features/RoutePlanner/records';
import { type TextKey, translate } from '@/i18n/translate';
import { calendar } from '@/platform/calendar';
import { type CalendarOutcome, PERMISSION_NOT_GRANTED } from '@/platform/calendar/types';
import { mail } from '@/platform/mail';
import { share } from '@/platform/share';
import type { SharedText, ShareOutcome } from '@/platform/share/types';
import { getCalendarEvent, getSharedText } from '../rules/sharedText';

const outcomeTexts: Partial<Record<ShareOutcome | CalendarOutcome, TextKey>> = {
  SHARED: 'routeplanner.share.sharedSuccessful',
  NOT_SHARED: 'routeplanner.share.notSharedSuccessful',
  COPIED: 'routeplanner.share.copied',
  SAVED: 'routeplanner.share.savedInCalendar',
  CANCELED: 'routeplanner.share.notSavedInCalendar',
};

function tellResult(result: TextKey | undefined): void {
  if (!result) return;
  const done: AlertButton = { text: translate('global.buttons.done'), style: 'cancel' };
  alert(translate('routeplanner.share.title'), translate(result), [done], { cancelable: false });
}

async function send(trip: Trip, way: (text: SharedText) => Promise<ShareOutcome>): Promise<void> {
  try {
    tellResult(outcomeTexts[await way(getSharedText(trip))]);
  } catch (reason) {
    if (reason) tellResult(outcomeTexts.NOT_SHARED);
  }
}

async function addToCalendar(trip: Trip): Promise<void> {
  try {
    tellResult(outcomeTexts[await calendar.create(getCalendarEvent(trip))]);
  } catch (reason) {
    const isRefused = reason === PERMISSION_NOT_GRANTED;
    tellResult(isRefused ? 'routeplanner.share.calendarPermissionNotGranted' : outcomeTexts.CANCELED);
  }
}

/** Asks how the trip is to be shared, and says afterwards what became of it. */
export function shareTrip(trip: Trip): void {
  offerChoices(translate('routeplanner.share.title'), translate('routeplanner.share.description'), [
    { text: translate('routeplanner.share.mail'), onPress: () => send(trip, mail.compose) },
    { text: translate('routeplanner.share.calendar'), onPress: () => addToCalendar(trip) },
    { text: translate('routeplanner.share.other'), onPress: () => send(trip, share.send) },
  ]);
}
