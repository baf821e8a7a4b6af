import type { TecStop } from '@/features/Sales/records/products';
import { findByName } from '@/utils/nameSearch';

/** The partner's stops whose name holds the query. They have one name in all languages. */
export const filterAndSortTecStations = (
  _language: string,
  stops: readonly TecStop[] | null | undefined,
  query: string,
): TecStop[] | undefined => (stops ? findByName(stops, query) : undefined);
