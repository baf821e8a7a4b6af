import type { Instant } from '@/utils/dates/date';

/** The profile service's names of the languages. */
export type ProfileLanguage = 'DUTCH' | 'FRENCH' | 'ENGLISH' | 'GERMAN';

/** How the account forms name a language: English, French, Dutch, German. */
export type LanguageLetter = 'E' | 'F' | 'D' | 'G';

export type UserAddress = {
  street?: string;
  streetNumber?: string;
  postBoxNumber: string;
  postalCode?: string;
  city?: string;
  countryId?: number;
};

export type User = {
  id: string;
  firstname: string;
  lastname: string;
  email: string;
  /** YYYY-MM-DD */
  birthdate: string;
  gender?: 'MALE' | 'FEMALE';
  language?: ProfileLanguage;
  isPromoAllowed: boolean;
  isContactAllowed: boolean;
  isStudyAllowed: boolean;
  address: UserAddress;
};

/** A contactless travel card, as the sales service describes it. */
export type TravelerCard = {
  cardType?: string;
  cardNumber: string;
  expireDate?: string;
  issueDate?: string;
  status?: string;
};

/** How the confirmation of an account stands. One that has failed has a message; with neither it is under way. */
export type Confirmation = { confirmed: boolean; message?: string };

export type SignupValues = {
  firstname: string;
  lastname: string;
  email: string;
  /** YYYY-MM-DD */
  birthdate: string;
  gender: 'M' | 'F';
  language: LanguageLetter;
  isPromoAllowed: boolean;
  password: string;
};

/** A message that the operator has sent to the app. */
export type InboxMessage = {
  id: string;
  notificationId: string;
  /** Which of the service's two inboxes holds it. */
  type: 'PUSH' | 'INAPP';
  title: string;
  subtitle?: string;
  body: string;
  isRead: boolean;
  receivedAt?: Instant;
  deepLinkUrl?: string;
  isSilent: boolean;
  imageUrl?: string;
  /** What the sender added: `headerImage` goes before `imageUrl`, and `deeplinkTitle` names the link. */
  params?: Record<string, string>;
};
