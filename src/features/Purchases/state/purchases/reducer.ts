import { emptyReducer } from '@/store/emptyFeature';
import type { BadgeReceivable } from '../../rules/badge';

export const purchasesReducer = emptyReducer<{ receivables: BadgeReceivable[] }>({ receivables: [] });
