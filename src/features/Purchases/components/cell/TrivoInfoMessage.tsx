import type { Receivable } from '@/features/Sales/records/orders';
import type { Instant } from '@/utils/dates/date';
import { getTrivoInfoMessageVM } from '../../rules/cell/notes';
import { NoteRow } from '../NoteRow';

/** How far a zone subscription carries. */
export const TrivoInfoMessage = ({ receivable, now }: { receivable: Receivable; now: Instant }) =>
  getTrivoInfoMessageVM({ receivable }, now).map((note) => <NoteRow key={note.message} {...note} />);
