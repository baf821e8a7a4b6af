import type { Receivable } from '@/features/Sales/records/orders';
import type { Instant } from '@/utils/dates/date';
import { getReceivableInfoMessageVM } from '../../rules/cell/notes';
import { NoteRow } from '../NoteRow';

/** What to know before a ticket or a pass is used. */
export const ReceivableInfoMessage = ({ receivable, now }: { receivable: Receivable; now: Instant }) =>
  getReceivableInfoMessageVM({ receivable }, now).map((note) => <NoteRow key={note.message} {...note} />);
