/** The analytics service's names for what it keeps about a traveller. */
type UserAttribute = 'first_name' | 'last_name' | 'email' | 'date_of_birth' | 'gender' | 'promoAllowed';

export const Gender = { MALE: 1, FEMALE: 2, OTHER: 3 } as const;

type ServiceMessage = {
  id: string;
  notificationId: string | number;
  isPush: boolean;
  title: string;
  subtitle?: string;
  body: string;
  isRead: boolean;
  receivedDate: string;
  deepLinkUrl?: string;
  isSilent: boolean;
  /** A picture's address. */
  url?: string;
  params?: Record<string, string>;
};

export type Inbox = {
  getAll(): Promise<ServiceMessage[]>;
  delete(ids: string[]): void;
  markAsRead(ids: string[]): void;
  markAsUnread(ids: string[]): void;
};

/** What the app needs of an analytics service with an inbox. */
export type AnalyticsService = {
  setUserId(id: string): void;
  setAttribute(name: UserAttribute, value: string | number | boolean): void;
  clearAttribute(name: UserAttribute): void;
  setOptInAnalytics(isAllowed: boolean): void;
  isOptInAnalytics(): Promise<boolean>;
  logEvent(name: string, details: string | Record<string, string>): void;
  logLocation(latitude: number, longitude: number): void;
  Push: Inbox;
  InApp: Inbox;
};
