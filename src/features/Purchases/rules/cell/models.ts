import type { ImageSourcePropType } from 'react-native';
import type { IconKey } from '@/designSystem/icons/IconKeys';
import type { Instant } from '@/utils/dates/date';

/* What the rules of a purchase's cell hand to the components that draw it. All texts are in the app's language. */

/** One to three entries side by side. */
export type BodyRow = readonly { title: string; value: string }[];

export type QRViewModel = {
  /** Under the picture; empty beside a QR code. */
  text: string;
  QRStyle: 'READY' | 'PROCESS' | 'FAILED';
  /** An animation takes the picture's place. */
  showLoader: boolean;
  img?: ImageSourcePropType;
  /** The picture is the ticket's own code, which can be enlarged. */
  isCode?: boolean;
};

/** What the cell can do, as its list has bound it. */
export type FooterActions = {
  rebuyPurchase?: () => void;
  contactSupport?: () => void;
  cancelPayment?: () => void;
  continuePayment?: () => void;
  activateAJourney?: () => void;
  /** Opens or closes the calendar of past activations. */
  setActivations?: () => void;
};

export type FooterButton = {
  title: string;
  buttonType: 'tertiary' | 'secondary';
  action?: () => void;
  disabled: boolean;
  /** These only where the button opens the calendar of past activations. Days are "YYYY-MM-DD". */
  isExpiredTrivo?: true;
  activationDateArray?: readonly string[];
  beginValidityDate?: string;
  endValidityDate?: string;
  numberOfActivations?: number;
};

export type RidesLeftLabel = { title: string; text: string };

export type Note = { message: string; icon?: IconKey };

/** Within which a day or ride can be activated. */
export type ActivationDateRange = { min: Instant; max: Instant };
