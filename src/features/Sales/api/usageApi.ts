import type { LanguageCode } from '@/i18n/languages';
import { isRecord, readRecords, readText } from '@/utils/read';
import type { TrivoCreateOrderRequest } from '../records/vouchers';
import { mutateAsCustomer, queryAsCustomer } from './salesCustomerApi';
import { readOrderAndReceivables, readReceivables } from './salesOrders';
import { ifList, salesResult } from './salesResult';
import {
  activateusageAgrementMutation,
  cancelDayTripMutation,
  getTrivoOrderByIdQuery,
  getUsageAgreementsByPartyQuery,
} from './usageDocuments';
import { createTrivoOrderMutation } from './voucherDocuments';

type DayActivation = { jwt: string; id: string; travelDate: string; language: LanguageCode };

/** Orders of voucher baskets, and the days of a zone subscription. */
export const usageApi = {
  /** With a `paymentRedirectUrl` it is still to be paid there. */
  createTrivoOrder: (input: TrivoCreateOrderRequest, jwt: string) => {
    const sentAt = new Date().toISOString();
    return salesResult(mutateAsCustomer(createTrivoOrderMutation, { input }, jwt), ({ result }) =>
      isRecord(result)
        ? {
            orderId: readText(result.orderId),
            paymentRedirectUrl: readText(result.paymentRedirectUrl) || undefined,
            // Its usage agreements are asked for from here on.
            createdDateTime: readText(result.createdDateTime) || sentAt,
          }
        : undefined,
    );
  },

  getTrivoOrderById: (customerId: string, orderId: string, language: LanguageCode, jwt: string) =>
    salesResult(
      queryAsCustomer(getTrivoOrderByIdQuery, { customerId, orderId, language }, jwt),
      ({ orders }) => readOrderAndReceivables(orders),
    ),

  /** Those made since `from`, an ISO 8601 text: none as long as an order is being carried out. */
  getUsageAgreement: (language: LanguageCode, jwt: string, user: { id: string }, from: string) =>
    salesResult(
      queryAsCustomer(getUsageAgreementsByPartyQuery, { language, partyId: user.id, from }, jwt),
      ({ usageAgreementsByParty }) =>
        ifList(usageAgreementsByParty, (list) => readRecords(list, readOrderAndReceivables)),
    ),

  cancelDayTrip: (usageRightId: string, usageAgrementId: string, language: LanguageCode, jwt: string) =>
    salesResult(
      mutateAsCustomer(cancelDayTripMutation, { usageRightId, usageAgrementId, language }, jwt),
      ({ cancelDayTrip }) => readOrderAndReceivables(cancelDayTrip),
    ),

  activateUsageAgreement: ({ jwt, ...day }: DayActivation) =>
    salesResult(
      mutateAsCustomer(activateusageAgrementMutation, day, jwt),
      ({ activateusageAgrement }) => ifList(activateusageAgrement, readReceivables),
      { isDivisible: true },
    ),
};
