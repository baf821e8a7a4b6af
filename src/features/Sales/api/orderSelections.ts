/* What the documents about orders and receivables have in common. Each adds the few fields that are its own. */

export const inLanguage = (field: string, selection: string) =>
  `${field}(language: $language) { ${selection} }`;

export const stations = (selection: string) =>
  `${inLanguage('departure', selection)} ${inLanguage('destination', selection)}`;

const enteredStations = (selection: string) =>
  `${inLanguage('inputDeparture', selection)} ${inLanguage('inputDestination', selection)}`;

export const travelerCard = 'travelerCard { cardType cardNumber }';
export const productType = inLanguage('productType', 'id name type');
export const validityDays = 'beginValidityDate endValidityDate';

export const orderHeader = `
  id referenceForPayment creationDateTime lastUpdateDateTime
  customer { id firstname lastname email birthdate }
  price { amount currency }
  status`;

/** `more` is for each item: the stations as they were entered, unless a document wants something else. */
export const orderWithItems = (more = enteredStations('id extId name')) => `
  ${orderHeader}
  items {
    ${inLanguage('product', 'id name type productValidityBehavior')}
    traveler { firstname lastname birthdate }
    ${stations('id extId name')}
    price { amount currency }
    priceCovered { amount currency }
    itineraryType travelClass travelDate returnDate beginValidityDateTime endValidityDateTime
    ${more}
  }`;

const product = 'id name productValidityBehavior hasFixedTraveler hasUnlimitedConsumptions isSalable';

export const zoneSubscription = `
  ${inLanguage('trivoProduct', `${product} type trajectType icon`)}
  fromTecZone { id label }
  toTecZone { id label }
  isTrivo journey`;

const ticket = `
  id type status ticketNumber controlNumber
  traveler { id firstname lastname }
  ${stations('id name')}
  ${enteredStations('id name')}
  travelClass itineraryType amountOfActivationsLeft
  issuingDateTime beginValidityDateTime endValidityDateTime
  numberOfAdultPassengers numberOfChildPassengers isPellarNeeded isPellarIncluded`;

/** The further fields of a document: of the receivable itself, of its pass tickets, of both, of their products. */
type More = { own?: string; passTickets?: string; both?: string; products?: string };

export const receivable = ({ both = '', ...more }: More) =>
  receivableWithoutCode({ both: `base64 ${both}`, ...more });

export const receivableWithoutCode = ({ own = '', passTickets = '', both = '', products = '' }: More) => `
  ${ticket} productId orderId ${both} ${own}
  ${inLanguage('product', `${product} ${products}`)}
  passTickets {
    ${ticket} hasFixedJourney ${both} ${passTickets}
    ${inLanguage('product', `${product} type ${products}`)}
  }`;
