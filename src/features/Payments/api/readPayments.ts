import {
  type Fields,
  isRecord,
  readFields,
  readFlag,
  readList,
  readNumber,
  readRecords,
  readText,
} from '@/utils/read';
import type { CreatePaymentResponse, MerchantAction, Payment, PaymentSession } from '../records';

/** What is missing is empty: `setSessionParams` judges whether it will do. */
export function readSession(answer: unknown): PaymentSession {
  const session = readFields(answer);
  const text = (name: keyof PaymentSession) => readText(session[name]) ?? '';
  return {
    clientSessionId: text('clientSessionId'),
    customerId: text('customerId'),
    clientApiUrl: text('clientApiUrl'),
    assetUrl: text('assetUrl'),
    region: text('region'),
    invalidTokens: readList(session.invalidTokens, readText),
  };
}

const readMethod = ({ paymentProductId, token }: Fields) => ({
  paymentProductId: readNumber(paymentProductId),
  token: readText(token) || undefined,
});

function readCard(card: unknown) {
  const cardNumber = readText(readFields(card).cardNumber);
  const expiryDate = readText(readFields(card).expiryDate);
  return (cardNumber || expiryDate) && { card: { cardNumber, expiryDate } };
}

function readOutput(output: Fields): Payment['paymentOutput'] {
  const { cardPaymentMethodSpecificOutput: byCard, redirectPaymentMethodSpecificOutput: byRedirect } = output;
  return {
    ...(isRecord(byCard) && {
      cardPaymentMethodSpecificOutput: { ...readMethod(byCard), ...readCard(byCard.card) },
    }),
    ...(isRecord(byRedirect) && { redirectPaymentMethodSpecificOutput: readMethod(byRedirect) }),
  };
}

/** Without id and status it is no payment. What it lacks is left out, so that a stored payment keeps its own. */
export function readPayment(value: unknown): Payment | undefined {
  const { statusOutput, paymentOutput, ...payment } = readFields(value);
  const id = readText(payment.id);
  const { status } = payment;
  // A gateway's own error may have an id and a status too, but that status is a number.
  if (!id || !status || typeof status !== 'string') return undefined;
  return {
    id,
    status,
    // Always there: the category of an earlier status must not outlive it, or a paid order could be cancelled.
    statusOutput: { statusCategory: readText(readFields(statusOutput).statusCategory) },
    ...(isRecord(paymentOutput) && { paymentOutput: readOutput(paymentOutput) }),
  };
}

function readMerchantAction(value: unknown): MerchantAction | undefined {
  const { showData, redirectData, ...action } = readFields(value);
  const actionType = readText(action.actionType);
  if (!actionType) return undefined;
  return {
    actionType,
    showData: readRecords(showData, (entry) => {
      const [key, text] = [readText(entry.key), readText(entry.value)];
      return key && text ? { key, value: text } : undefined;
    }),
    redirectData: { redirectURL: readText(readFields(redirectData).redirectURL) },
  };
}

/**
 * Nothing unless the answer names an error: an empty list refuses nothing. Only the codes are kept, since a
 * message may quote what was sent.
 */
export function readErrors(answer: unknown): { code?: string }[] | undefined {
  const errors = readList([readFields(answer).errors].flat(), (error) =>
    error ? { code: readText(readFields(error).code) } : undefined,
  );
  return errors.length > 0 ? errors : undefined;
}

export function readCreation(answer: unknown): CreatePaymentResponse {
  const errors = readErrors(answer);
  const { creationOutput, merchantAction, payment } = readFields(answer);
  if (errors) return { errors, payment: readPayment(payment) };
  const { isNewToken, token } = readFields(creationOutput);
  return {
    creationOutput: { isNewToken: readFlag(isNewToken), token: readText(token) || undefined },
    merchantAction: readMerchantAction(merchantAction),
    payment: readPayment(payment),
  };
}
