import {
  changeResult,
  ifList,
  questionResult,
  sendAsCustomer,
} from '@/features/BuyTicket/api/salesCustomerApi';
import { readOrderAndReceivables, readReceivables } from '@/features/BuyTicket/api/salesOrders';
import type { LanguageCode } from '@/i18n/languages';
import { isRecord, readRecords, readText } from '@/utils/read';
import type { TrivoCreateOrderRequest } from '../records';
import {
  activateusageAgrementMutation,
  cancelDayTripMutation,
  getTrivoOrderByIdQuery,
  getUsageAgreementsByPartyQuery,
} from './usageDocuments';
import { createTrivoOrderMutation } from './voucherDocuments';

type DayActivation = { jwt: string; id: string; travelDate: string; language: LanguageCode };

/** Orders of voucher baskets, and the days of a zone subscription. Only `createTrivoOrder` can fail. */
export const usageApi = {
  /**
   * With a `paymentRedirectUrl` it is still to be paid there. It fails when no answer comes: then the order may have
   * been made all the same.
   */
  createTrivoOrder: async (input: TrivoCreateOrderRequest, jwt: string) => {
    const sentAt = new Date().toISOString();
    const answer = await sendAsCustomer(createTrivoOrderMutation, { input }, jwt);
    return changeResult(Promise.resolve(answer), ({ result }) =>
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
    changeResult(
      sendAsCustomer(getTrivoOrderByIdQuery, { customerId, orderId, language }, jwt),
      ({ orders }) => readOrderAndReceivables(orders),
    ),

  /** Those made since `from`, an ISO 8601 text: none as long as an order is being carried out. */
  getUsageAgreement: (language: LanguageCode, jwt: string, user: { id: string }, from: string) =>
    questionResult(
      sendAsCustomer(getUsageAgreementsByPartyQuery, { language, partyId: user.id, from }, jwt),
      ({ usageAgreementsByParty }) =>
        ifList(usageAgreementsByParty, (list) => readRecords(list, readOrderAndReceivables)),
    ),

  /** A refusal's `message` is the service's, here and for an activation. */
  cancelDayTrip: (usageRightId: string, usageAgrementId: string, language: LanguageCode, jwt: string) =>
    changeResult(
      sendAsCustomer(cancelDayTripMutation, { usageRightId, usageAgrementId, language }, jwt),
      ({ cancelDayTrip }) => readOrderAndReceivables(cancelDayTrip),
    ),

  activateUsageAgreement: ({ jwt, ...day }: DayActivation) =>
    changeResult(sendAsCustomer(activateusageAgrementMutation, day, jwt), ({ activateusageAgrement }) =>
      ifList(activateusageAgrement, readReceivables),
    ),
};
