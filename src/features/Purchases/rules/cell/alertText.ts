/*
 * Chooses the sentence for a product by its UI state. A ready product goes through readyText,
 * which speaks for two cases only, and the other named states translate a key. Undefined means
 * that there is nothing to say, and that is also the answer to a state that the switch doesn't
 * name.
 */
import type { PurchaseUIState, Receivable } from '@/features/Sales/records/orders';
import { translate } from '@/i18n/translate';
import { isCodeUntold } from '../codes';

/** The one product whose ready passes explain themselves. */
export const EXPLAINED_PASS = 'F120_MOCK';

function readyText(
  type: Receivable['type'],
  isActive: boolean,
  cardNumber: string | undefined,
  productId: string | undefined,
) {
  // A card number decides between the text about the ticket and the one about the QR code. When
  // inactive, this type falls through to undefined, as it isn't a PASS.
  if (type === 'STALLO_TICKET' && isActive)
    return translate(
      cardNumber ? 'tickets.stalloTicket.ticketActiveMessage' : 'tickets.stalloTicket.qrActiveMessage',
    );
  return type === 'PASS' && productId === EXPLAINED_PASS
    ? translate('purchases.receivableAlertMessages.pass.trivo.ready')
    : undefined;
}

/** What there is to say under a product's details. */
export function getPurchaseCellAlertText(
  purchaseUIState: PurchaseUIState,
  type: Receivable['type'],
  isActive: boolean,
  cardNumber: string | undefined,
  receivable: Receivable,
): string | undefined {
  const texts = 'purchases.receivableAlertMessages';
  // Only the type PASS gets the pass texts, so a PASS_TICKET reads as a ticket. The `as const`
  // keeps the literal type, without which the composed keys would be plain strings to the
  // compiler.
  const ofItsKind = `${texts}.${type === 'PASS' ? 'pass' : 'ticket'}` as const;

  switch (purchaseUIState) {
    case 'TICKET_READY':
      return readyText(type, isActive, cardNumber, receivable.productId);
    case 'TICKET_PENDING':
      return isCodeUntold(receivable) ? undefined : translate(`${ofItsKind}.orderPending`);
    case 'TICKET_FAILED':
      return translate(`${ofItsKind}.orderFailed`);
    case 'TICKET_REIMBURSED':
      return translate(`${ofItsKind}.reimburse`);
    // The payment states have one text for both kinds, so a pass also reads the one kept under
    // 'ticket'.
    case 'PAYMENT_FAILED':
      return translate(`${texts}.ticket.paymentFailed`);
    case 'PAYMENT_PROCESSING':
      return translate(`${texts}.ticket.paymentProcessing`);
    case 'PAYMENT_PENDING':
      return translate(`${texts}.ticket.paymentPending`);
    default:
      return undefined;
  }
}
