import type { LanguageCode } from '@/i18n/languages';
import { graphqlDocument } from '@/services/graphql';
import { inLanguage, orderHeader, stations, travelerCard, validityDays } from './orderSelections';

/* A usage agreement is the order of a zone subscription: its receivables are passes, and their tickets the days. */

const location = 'id zoneId extId name synonyms type isChoosable availableParkingSpots';
const limits = 'activationLimits { value unit }';
const traveler = 'traveler { id firstname lastname birthdate }';
const zones = 'fromTecZone { id label } toTecZone { id label }';

const right = `
  id orderId productId type travelClass itineraryType
  ${traveler}
  ${stations(location)}
  amountOfActivationsLeft base64 ticketNumber controlNumber
  issuingDate issuingDateTime ${validityDays} beginValidityDateTime endValidityDateTime
  numberOfAdultPassengers numberOfChildPassengers isPellarNeeded isPellarIncluded hasFixedJourney
  ${limits}
  ${travelerCard}`;

/** `both` is for the receivable and for its tickets. */
const usageRight = ({ own = '', both = '' } = {}) => `
  ${right} ${zones} ${both} ${own}
  passTickets { ${right} ${both} }`;

const product = `
  id type salesStartDate salesStopDate presalesMinDays presalesMaxDays validDurations { value unit }
  isPellarAllowance isWeekendProduct salesDate ageRange { min max } childProduct maxConsumptions
  hasUnlimitedConsumptions moreInfoURL group enabledClassPromotions defaultPriority name description
  longDescription showAsDefault productValidityBehavior hasFixedTraveler ${limits} trajectType isSalable`;

const itemDates = 'travelDate returnDate beginValidityDateTime endValidityDateTime';
const prices = 'price { amount currency } priceCovered { amount currency }';

export const getUsageAgreementsByPartyQuery = graphqlDocument<
  { usageAgreementsByParty?: unknown },
  { language: LanguageCode; partyId: string; from: string }
>(`
  query getUsageAgreementsByParty($language: Language!, $partyId: String!, $from: DateTime) {
    usageAgreementsByParty(language: $language, partyId: $partyId, from: $from) {
      ${orderHeader} salesChannel language
      maxActivations consumableActivations passType label(language: $language)
      receivables {
        ${usageRight({ own: `journey label(language: $language) ${inLanguage('trivoProduct', product)}` })}
      }
      items {
        ${zones}
        ${traveler}
        productId
        ${inLanguage('product', product)}
        ${prices}
        itineraryType travelClass ${itemDates}
        ${stations(location)}
        travelerCard { cardType cardNumber issueDate expireDate status }
      }
    }
  }
`);

export const cancelDayTripMutation = graphqlDocument<
  { cancelDayTrip?: unknown },
  { usageRightId: string; usageAgrementId: string; language: LanguageCode }
>(`
  mutation cancelDayTrip($usageRightId: String!, $usageAgrementId: String!, $language: Language!) {
    cancelDayTrip(usageRightId: $usageRightId, usageAgrementId: $usageAgrementId, language: $language) {
      ${orderHeader} salesChannel language
      receivables { ${usageRight({ both: 'status' })} }
    }
  }
`);

export const activateusageAgrementMutation = graphqlDocument<
  { activateusageAgrement?: unknown },
  { id: string; travelDate: string; language: LanguageCode }
>(`
  mutation activateusageAgrement($id: String!, $travelDate: Date!, $language: Language!) {
    activateusageAgrement(id: $id, travelDate: $travelDate, language: $language) { ${usageRight()} }
  }
`);

const locationOnMap = `${location} coordinates { lat lon }`;

export const getTrivoOrderByIdQuery = graphqlDocument<
  { orders?: unknown },
  { customerId: string; orderId: string; language: LanguageCode }
>(`
  query getTrivoOrderById($customerId: String!, $orderId: String!, $language: Language!) {
    orders: orderById(customerId: $customerId, orderId: $orderId) {
      id referenceForPayment creationDateTime lastUpdateDateTime status salesChannel language
      customer { id firstname lastname email }
      price { amount currency }
      items {
        traveler { firstname lastname }
        ${inLanguage('product', 'id name hasUnlimitedConsumptions type')}
        ${prices}
        itineraryType travelClass ${itemDates}
        ${stations(locationOnMap)}
      }
      receivables {
        id type status base64 issuingDateTime amountOfActivationsLeft
        travelClass itineraryType beginValidityDateTime endValidityDateTime
        traveler { firstname lastname id }
        ${inLanguage('product', `id name type hasUnlimitedConsumptions isWeekendProduct ${limits} ageRange { min max }`)}
        ${prices}
        ${stations(locationOnMap)}
      }
    }
  }
`);
