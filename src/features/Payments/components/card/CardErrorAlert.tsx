import { useEffect, useEffectEvent } from 'react';
import { AlertPromise } from '@/designSystem/alerts/AlertPromise';
import { translate } from '@/i18n/translate';
import { useAppSelector } from '@/store/hooks';
import { readFields } from '@/utils/read';
import type { CardFieldName } from '../../hooks/useCardChecks';
import { IngenicoErrorTypes } from '../../rules/IngenicoError';
import { getCreatePaymentErrorType } from '../../state/selectors';

const lines = [
  ['cardNumber', 'payments.errors.listCard'],
  ['cvc', 'payments.errors.listCVC'],
  ['expiryDate', 'payments.errors.listExpiry'],
  ['cardHolderName', 'payments.errors.listCardHoldersName'],
] as const;

/** Lists the fields to mend when the provider's SDK could not encipher the card. */
export function CardErrorAlert({ isValid }: { isValid: Record<CardFieldName, boolean> }) {
  const { errorType } = readFields(useAppSelector(getCreatePaymentErrorType));
  const isShowErrorModal = errorType === IngenicoErrorTypes.ENCRYPT_DATA;

  const show = useEffectEvent(() => {
    const toMend = lines.filter(([name]) => !isValid[name]).map(([, line]) => translate(line));
    const message = [translate('payments.errors.modalDescription'), ...toMend].join('\n');
    void AlertPromise(translate('payments.errors.modalTitle'), message, [], { cancelable: true });
  });
  useEffect(() => {
    if (isShowErrorModal) show();
  }, [isShowErrorModal]);

  return null;
}
