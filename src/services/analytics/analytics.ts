import { isTagAnalyticsEnabled } from '@/config/settings';
import { quietly } from '../quietly';
import { analyticsService } from './analyticsService';
import type { EventTag } from './events';
import { Gender } from './types';

type EventDetails = Record<string, string | number | boolean | null | undefined>;

/** Counts an event, whatever the traveller chose for personal data: the setting alone decides. */
export function eventTracking(tag: EventTag | undefined, details: EventDetails = {}): void {
  if (!isTagAnalyticsEnabled() || !tag) return;
  const texts = Object.entries(details).map(([name, value]) => [name, String(value)]);
  quietly(() => analyticsService.logEvent(tag, texts.length > 0 ? Object.fromEntries(texts) : ''));
}

export type AnalyticsEvent = { eventName: EventTag; details?: EventDetails };

export function eventTrackingNew({ eventName, details }: AnalyticsEvent, hasConsent: boolean): void {
  if (hasConsent) eventTracking(eventName, details);
}

/** What is known of the traveller; a field that is given without a value is forgotten. */
type AnalyticsUser = {
  userId?: string;
  firstname?: string;
  lastname?: string;
  email?: string;
  gender?: string;
  dateofbirth?: string;
};

const attributes = [
  ['firstname', 'first_name'],
  ['lastname', 'last_name'],
  ['email', 'email'],
  ['gender', 'gender'],
  ['dateofbirth', 'date_of_birth'],
] as const;

export function initUser(user: AnalyticsUser, hasConsent: boolean): void {
  if (user.userId) analyticsService.setUserId(user.userId);
  for (const [field, attribute] of attributes) {
    if (!(field in user)) continue;
    const value = user[field];
    if (!hasConsent || !value) analyticsService.clearAttribute(attribute);
    else if (field !== 'gender') analyticsService.setAttribute(attribute, value);
    else analyticsService.setAttribute(attribute, value === 'MALE' ? Gender.MALE : Gender.FEMALE);
  }
}

export function resetUser(): void {
  for (const [, attribute] of attributes) analyticsService.clearAttribute(attribute);
}

export function logLocation(position: { latitude: number; longitude: number }, hasConsent: boolean): void {
  if (hasConsent) analyticsService.logLocation(position.latitude, position.longitude);
}

export const toggleOptInAnalytics = (isAllowed: boolean): void =>
  analyticsService.setOptInAnalytics(isAllowed);

export const isOptInAnalytics = (): Promise<boolean> => analyticsService.isOptInAnalytics();

export const toggleOptInPromo = (isAllowed: boolean): void =>
  analyticsService.setAttribute('promoAllowed', isAllowed);
