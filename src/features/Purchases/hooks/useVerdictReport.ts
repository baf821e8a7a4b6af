/*
 * Turns the verdict on an order into side effects, each tied to the one value that it reports: the
 * payment outcome, the order or the finished exchange. A render that leaves such a value unchanged
 * doesn't report it again.
 */
import { useEffect } from 'react';
import type { Order } from '@/features/Sales/records/orders';
import { translate } from '@/i18n/translate';
import { useHeadingAnnouncement } from '@/services/accessibility';
import { eventTracking } from '@/services/analytics/analytics';
import { Events } from '@/services/analytics/events';
import { HapticEvents, triggerHaptic } from '@/services/haptics';
import { describeOrderForAnalytics } from '../rules/orderItems';
import type { Verdict } from '../rules/verdict';

/** An order's result is not only shown: it is spoken, counted and, after an exchange, felt. */
export function useVerdictReport(order?: Order | null, verdict?: Verdict, isExchange = false): void {
  const title = verdict && translate(verdict.title);
  useHeadingAnnouncement(title);

  const outcome = verdict?.paymentOutcome;
  useEffect(() => {
    // Any outcome but 'failed' counts as a success, and without an outcome nothing is counted.
    if (outcome) eventTracking(outcome === 'failed' ? Events.PaymentFailed : Events.PaymentSucceeded);
  }, [outcome]);
  useEffect(() => {
    // The effect compares orders by identity, so a new object for the same order is counted again.
    if (order) eventTracking(Events.PurchaseStatus, describeOrderForAnalytics(order));
  }, [order]);

  const isExchanged = isExchange && verdict?.icon === 'Smile';
  // The dependency is a boolean, so a new verdict object with the same icon doesn't cause a second
  // vibration.
  useEffect(() => {
    if (isExchanged) triggerHaptic(HapticEvents.VOUCHER_EXCHANGED);
  }, [isExchanged]);
}
