import { agree } from '@/utils/text';

type Id = string | null | undefined;

/** The service writes an id with zeros in front, or without. One that is left out speaks against nothing. */
export const isSameStation = (one: Id, other: Id): boolean =>
  agree(one, other) || Number(one) === Number(other);
