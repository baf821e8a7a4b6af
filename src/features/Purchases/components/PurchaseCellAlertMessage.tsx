import type { Receivable } from '@/features/Sales/records/orders';
import { EXPLAINED_PASS } from '../rules/cell/alertText';
import { NoteRow } from './NoteRow';

type Props = { alertMessage?: string; receivable?: Receivable };

export const PurchaseCellAlertMessage = ({ alertMessage, receivable }: Props) =>
  alertMessage ? (
    <NoteRow message={alertMessage} icon={receivable?.productId === EXPLAINED_PASS ? 'WARNING' : undefined} />
  ) : null;
