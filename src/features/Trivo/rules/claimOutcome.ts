/*
 * Turns the status of a voucher into what is told about it: an icon, a title, a text and the step
 * its button leads to. Known statuses are looked up in one table, and one that is not there is
 * told as an invalid code. Refused codes share one shape and ask for another code, while a failed
 * claim or activation offers to try that same step again. A running claim has no status in the
 * table, so the caller has to choose claimIsRunning itself.
 */
import { tookTooLongText } from '@/features/RoutePlanner/rules/searchFailure';
import type { TextKey } from '@/i18n/translate';

/** Where the button of the status screen leads. */
type NextStep = 'purchases' | 'anotherCode' | 'claimAgain' | 'activateAgain';

export type ClaimOutcome = {
  icon: 'Sad' | 'Smile' | 'Loading';
  title: TextKey;
  text: TextKey;
  /**
   * Left out while a claim is running, as there is no step to take yet.
   */
  next?: { step: NextStep; buttonText: TextKey };
};

/**
 * Without the const assertion the step would widen to string, and the table would not accept it.
 */
const toPurchases = { step: 'purchases', buttonText: 'voucher.claimVoucher.goToMypurchases' } as const;

/**
 * A new name needs a title and a text under the same last key.
 */
const refusal = (name: 'claimed' | 'expired' | 'revoked' | 'invalid'): ClaimOutcome => ({
  icon: 'Sad',
  title: `voucher.claimVoucher.statuses.title.${name}`,
  text: `voucher.claimVoucher.statuses.text.${name}`,
  next: { step: 'anotherCode', buttonText: 'voucher.claimVoucher.enterAnotherCode' },
});

/**
 * CONSUMED and CLAIMED are told alike. INVALID has no entry and gets its outcome through the
 * fallback.
 */
const outcomes: Readonly<Record<string, ClaimOutcome>> = {
  CLAIMED: refusal('claimed'),
  CONSUMED: refusal('claimed'),
  EXPIRED: refusal('expired'),
  REVOKED: refusal('revoked'),
  FAILURE: {
    icon: 'Sad',
    title: 'voucher.claimVoucher.statuses.title.failure',
    text: 'voucher.claimVoucher.statuses.text.failure',
    next: toPurchases,
  },
  SUCCESS: {
    icon: 'Smile',
    title: 'voucher.claimVoucher.statuses.title.success',
    text: 'voucher.claimVoucher.statuses.text.success',
    next: toPurchases,
  },
  CLAIM_FAILURE: {
    icon: 'Sad',
    title: 'voucher.claimVoucher.statuses.title.claimFailure',
    text: 'voucher.claimVoucher.statuses.text.claimFailure',
    next: { step: 'claimAgain', buttonText: 'voucher.claimVoucher.retry' },
  },
  /** It may have been made all the same. A second claim settles it. */
  CLAIM_UNANSWERED: {
    icon: 'Sad',
    title: 'voucher.claimVoucher.statuses.title.claimFailure',
    text: tookTooLongText,
    next: { step: 'claimAgain', buttonText: 'voucher.claimVoucher.retry' },
  },
  ACTIVATION_ERROR: {
    icon: 'Sad',
    title: 'voucher.claimVoucher.statuses.title.claimFailure',
    text: 'voucher.activationPanel.activationError',
    next: { step: 'activateAgain', buttonText: 'voucher.claimVoucher.retry' },
  },
};

export const claimIsRunning: ClaimOutcome = {
  icon: 'Loading',
  title: 'voucher.claimVoucher.statuses.title.pending',
  text: 'voucher.claimVoucher.statuses.text.pending',
};

/** What to tell of a look-up, a claim or an activated day. A status that the app doesn't know is no good one. */
export const getClaimOutcome = (status: string): ClaimOutcome => outcomes[status] ?? refusal('invalid');
