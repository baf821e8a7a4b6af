import type { Answer, ServiceError } from '@/services/graphql';

/** What a call to the sales service came to. No call rejects. */
export type SalesResult<Data> =
  | { success: true; data: Data; errors?: undefined }
  /** Nobody has said no to what is not refused: a change may have been made, and its answer lost. */
  | {
      success: false;
      /** What was done of a change, whose rest is refused. */
      data?: Data;
      isRefused?: boolean;
      status?: number;
      errors?: readonly ServiceError[];
    };

/** A service that is down can name errors, too, but refuses nothing. */
const isRefusal = (status: number, errors: readonly ServiceError[]) =>
  status < 300 ? errors.length > 0 : status < 500 && status !== 408;

/** What was thrown for an answer without data has that answer's errors and status; a broken connection has neither. */
async function answerTo<Data>(asked: Promise<Answer<Data>>): Promise<Answer<Data>> {
  try {
    return await asked;
  } catch (failure) {
    const { errors = [], status = 0 }: Partial<Answer<Data>> = Object(failure);
    return { errors, status };
  }
}

/**
 * Succeeds with what `read` makes of the answer's data, whatever errors came beside it: a field may have failed. But
 * of a change that `isDivisible`, they may refuse a part.
 */
export async function salesResult<Data, Read>(
  asked: Promise<Answer<Data>>,
  read: (data: Data, errors: Answer<Data>['errors']) => Read | undefined,
  { isDivisible = false } = {},
): Promise<SalesResult<Read>> {
  const { data, errors, status } = await answerTo(asked);
  const found = data && read(data, errors);
  if (found && !(isDivisible && errors.length > 0)) return { success: true, data: found };
  return { success: false, data: found, isRefused: isRefusal(status, errors), status, errors };
}

/** A missing list is no empty one: taken for it, it would replace what is stored. */
export const ifList = <Read>(list: unknown, read: (list: unknown) => Read) =>
  Array.isArray(list) ? read(list) : undefined;
