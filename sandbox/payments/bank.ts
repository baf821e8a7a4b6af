import { situations } from '../situations';
import { endPayment, type Payment } from './ledger';

/** The traveller has agreed to a payment: what becomes of it is the bank's verdict. */
export function askBank(payment: Payment): void {
  if (situations.payment.startsWith('refused')) endPayment(payment, 'REJECTED');
  else if (situations.payment === 'cancelled') endPayment(payment, 'CANCELLED');
  else if (situations.payment === 'neverFinal') endPayment(payment, 'PENDING_APPROVAL');
  else endPayment(payment, 'CAPTURED');
}
