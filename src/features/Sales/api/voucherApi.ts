import { ErrorCategories, ErrorTypes } from '@/errors/codes';
import { OrvelError } from '@/errors/OrvelError';
import { toOrvelError } from '@/errors/toOrvelError';
import type { LanguageCode } from '@/i18n/languages';
import { translate } from '@/i18n/translate';
import { type Answer, getSalesClient, type ServiceError } from '@/services/graphql';
import { setSessionHeader, type Traveller } from '@/services/headers';
import { isRecord, readFields, readText } from '@/utils/read';
import type {
  RedeemExchangeVoucherInput,
  RedeemTrivoVoucherInput,
  TrivoQuoteInput,
} from '../records/vouchers';
import { readTrivoQuote, readTrivoVoucher, readTrivoVouchers, readVoucher } from './readVouchers';
import { type Asker, mutateAsCustomer, queryAsCustomer } from './salesCustomerApi';
import { readOrderAndReceivables } from './salesOrders';
import { salesResult } from './salesResult';
import {
  getSelectedTrivoQuoteQuery,
  getTrivoIVouchersQuery,
  getTrivoVoucherQuery,
  getVoucherQuery,
  redeemExchangeVoucherMutation,
  redeemTrivoVoucherMutation,
} from './voucherDocuments';

/** An error of the category `NETWORK_ERROR` says nothing about the code: the service could not be asked. */
export type LookUpResult<Voucher> = { success: true; data: Voucher } | { success: false; error: OrvelError };

const type = ErrorTypes.SALES_FETCH_VOUCHER_ERROR;

/** `hasTitle`: before the explanation stands its short form. */
type Wording = { language: LanguageCode; hasTitle?: boolean };

/** The service's own explanation, where it has one in that language. */
function refusal(error: ServiceError | undefined, { language, hasTitle }: Wording) {
  const inLanguage = (texts: unknown) => readText(readFields(texts)[language]);
  const explanation = inLanguage(error?.extensions?.extraDetails);
  if (!explanation) {
    const message = translate('voucher.activation.failureDescription');
    return new OrvelError(type, { category: ErrorCategories.NO_DATA_RETURN, message, skipLogging: false });
  }
  const title = hasTitle && inLanguage(error?.extensions?.details);
  const message = title ? `${title};${explanation}` : explanation;
  return new OrvelError(type, { message, skipLogging: false });
}

async function lookUpResult<Data, Voucher>(
  asked: Promise<Answer<Data>>,
  wording: Wording,
  read: (data: Data) => Voucher | undefined,
): Promise<LookUpResult<Voucher>> {
  try {
    const { data, errors } = await asked;
    const voucher = data && read(data);
    return voucher
      ? { success: true, data: voucher }
      : { success: false, error: refusal(errors[0], wording) };
  } catch (failure) {
    return { success: false, error: toOrvelError(failure, type, ErrorCategories.NETWORK_ERROR) };
  }
}

const withErrors = { errorPolicy: 'all' } as const;

/** What the sales service tells and does about vouchers. Only `getSelectedTrivoQuote` can fail. */
export const voucherApi = {
  getVoucher: (voucherCode: string, language: LanguageCode) =>
    lookUpResult(
      getSalesClient().query(getVoucherQuery, { voucherCode, language }, withErrors),
      { language },
      ({ voucher }) => readVoucher(voucher),
    ),

  getTrivoVoucher: (voucherCode: string, language: LanguageCode) =>
    lookUpResult(
      getSalesClient().query(getTrivoVoucherQuery, { voucherCode, language }, withErrors),
      { language, hasTitle: true },
      ({ trivoVaoucher }) => readTrivoVoucher(trivoVaoucher),
    ),

  exchangevoucher: (input: RedeemExchangeVoucherInput, language: LanguageCode, jwt: string) =>
    salesResult(
      mutateAsCustomer(redeemExchangeVoucherMutation, { input, language }, jwt),
      ({ result }) => readOrderAndReceivables(result)?.order,
    ),

  claimTrivoIvoucher: (input: RedeemTrivoVoucherInput, jwt: string) =>
    salesResult(
      mutateAsCustomer(redeemTrivoVoucherMutation, { input }, jwt),
      ({ redeemTrivoVoucher: claim }) =>
        isRecord(claim)
          ? { voucherHolderIdentifier: readText(claim.voucherHolderIdentifier) ?? '' }
          : undefined,
    ),

  /** The traveller's own. A list that is missing beside an error is no empty one. */
  getTrivoIVouchers: (
    customerId: string,
    { language = 'en', salesChannel, jwt, timeoutMs }: Asker & Pick<TrivoQuoteInput, 'salesChannel'>,
  ) =>
    salesResult(
      queryAsCustomer(getTrivoIVouchersQuery, { customerId, language, salesChannel }, jwt, timeoutMs),
      ({ trivoVaouchers }, errors) =>
        trivoVaouchers || errors.length === 0 ? readTrivoVouchers(trivoVaouchers) : undefined,
    ),

  /** Nothing for what can't be priced like that. */
  getSelectedTrivoQuote: async (input: TrivoQuoteInput, user?: Traveller) => {
    const { data } = await getSalesClient().query(
      getSelectedTrivoQuoteQuery,
      { input },
      { ...withErrors, headers: setSessionHeader(user) },
    );
    return readTrivoQuote(data?.trivoQuote);
  },
};
