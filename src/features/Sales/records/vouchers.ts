import type { getSalesChannel } from '@/config/settings';
import type { LanguageCode } from '@/i18n/languages';
import type { Instant } from '@/utils/dates/date';
import type { ItineraryType, Price, ProductType, QuotedPlace, TecStop, TravelClass } from './products';

/* Some names are spelled as the sales service spells them: `beneficary`, `productCatelog`, `upgradeprice`. */

/** What an exchange voucher gives: a product with its stations, and how much of its price is covered. */
export type ExchangeOffer = {
  product: { id: string; name: string; type?: ProductType; description?: string; maxConsumptions?: number };
  travelClass?: TravelClass;
  departure?: QuotedPlace;
  destination?: QuotedPlace;
  price?: Price;
  priceCovered?: Price;
  beginValidityDateTime?: Instant;
  endValidityDateTime?: Instant;
};

/** A code that is exchanged for tickets. */
export type VoucherRecord = {
  /** The code itself. */
  id: string;
  /** "EXCHANGE" for those that the app can exchange. */
  type?: string;
  /** Whom it was issued to. */
  holders: readonly { firstname?: string; lastname?: string }[];
  offers: readonly ExchangeOffer[];
  /** Who pays for it. */
  organism?: { id?: string; name?: string };
};

/** The customer's share, and what the organisation and the government bear, in hundredths of a percent. */
export type PriceShares = { b2b?: number; b2c?: number; gov?: number };

export type TrivoProduct = {
  id?: string;
  name: string;
  type?: string;
  description?: string;
  /** A PNG in Base64. */
  icon?: string;
  moreInfoURL?: string;
  /** It goes on a travel card. */
  isKolvoNeeded?: boolean;
  /** In whole years. */
  ageLimitation?: { from?: number; to?: number };
};

/** What a zone-subscription voucher can be used for. Days are "YYYY-MM-DD". */
export type TrivoOffer = {
  /** This and the three after it only in the traveller's own list: the look-up by code has none of them. */
  offerId?: string;
  organismNumber?: string;
  productConfiguration?: string;
  productCatelog?: string;
  icon?: string;
  quantity: { type?: 'LIMITED' | 'UNLIMITED'; value?: number };
  split?: PriceShares;
  product: TrivoProduct;
  travelClass?: TravelClass;
  itineraryType?: ItineraryType;
  price?: Price;
  departure?: QuotedPlace;
  destination?: QuotedPlace;
  beginValidityDate?: string;
  endValidityDate?: string;
};

export type Beneficiary = { id?: string; firstName?: string; lastName?: string };

/** A code that an organisation grants, and that is claimed into an account. */
export type TrivoVoucherRecord = {
  voucherCode: string;
  organismNumber?: string;
  voucherOfferId?: string;
  issuedBy?: { name?: string };
  validity: { from?: Instant; to?: Instant };
  alreadyClaimed: boolean;
  /** "ACTIVE" for one that can be used. */
  status: string;
  beneficary?: Beneficiary;
  offers: readonly TrivoOffer[];
};

/** A price as it is shared out. The customer pays `b2c`; `component` goes back to the service as it came. */
export type SplitPrice = { component?: string; b2b: Price; b2c: Price; gov: Price };

type PricedProduct = {
  productCatalogId?: string;
  productType?: string;
  /** A JSON text of the service's own. The app reads the days from it, and sends it back unchanged. */
  productConfiguration?: string;
  /** Over the price; sent back with the order. */
  signature?: string;
  price: SplitPrice;
  /** What first class costs more. */
  upgradeprice?: SplitPrice;
};

/** An offer, priced for one day. */
export type TrivoQuote = PricedProduct & {
  /** The offer in first class. */
  upgradeQuote?: PricedProduct;
};

export type TrivoQuoteRequest = {
  offer: TrivoOffer;
  beneficary?: Beneficiary;
  voucherCode: string;
  organismNumber?: string;
  voucherOfferId?: string;
  /** "YYYY-MM-DD" */
  selectedDate: string;
  tecDeparture?: TecStop | null;
  tecDestination?: TecStop | null;
};

/** One use of an offer, for one day. */
export type TrivoVoucherBasketItem = {
  quote: TrivoQuote;
  offer: TrivoOffer;
  beneficary?: Beneficiary;
  /** The traveller's voucher that holds the offer. */
  voucherDetails?: TrivoVoucherRecord;
  /** The partner's stops that it was priced for. */
  departure?: TecStop;
  arrival?: TecStop;
  /** In first class: the quote that it was added with, for the way back. */
  quoteBeforeUpgrade?: TrivoQuote;
};

/** The ends of the partner's product between two stops. */
export type TecStopType = 'TEC_DEPARTURE' | 'TEC_ARRIVAL';

type SalesChannel = ReturnType<typeof getSalesChannel>;

type TravelerInput = { id?: string; firstname?: string; lastname?: string; birthdate?: string };

/* What the sales service takes. Its two ways to redeem a voucher name the birth date apart. */

type Redeemer = {
  voucherCode: string;
  firstname?: string;
  lastname?: string;
  salesChannel: SalesChannel;
  customerId: string;
  language: LanguageCode;
};

export type RedeemExchangeVoucherInput = Redeemer & { email: string; birthdate?: string };

export type RedeemTrivoVoucherInput = Redeemer & { birthday?: string };

export type TrivoQuoteInput = {
  /** "YYYY-MM-DD" */
  beginValidityDate: string;
  offerId?: string;
  organismNumber?: string;
  productCatelog?: string;
  productConfiguration?: string;
  salesChannel: SalesChannel;
  traveler: TravelerInput;
  voucherCode: string;
  /** The zones of the partner's two stops, for the product that needs them. */
  tecSpatials?: { from: string; to: string };
};

export type TrivoOrderItemInput = {
  voucher: { voucherCode?: string; offerId?: string; quantity: number };
  product: {
    productCatalogId?: string;
    productType?: string;
    productConfiguration?: string;
    /** After a class change two: the price before it, then what first class costs more. */
    paymentSplits: readonly SplitPrice[];
    /** The quote's signature. */
    signedPricingData?: string;
    /** The ids of the partner's stops. */
    tecDeparture?: string;
    tecDestination?: string;
  };
  traveler: TravelerInput;
  organismNumber?: string;
  kolvoCardNumber?: string;
};

export type TrivoCreateOrderRequest = {
  clientCode: string;
  salesChannel: SalesChannel;
  language: LanguageCode;
  /** "YYYY-MM-DD" */
  date: string;
  items: readonly TrivoOrderItemInput[];
  /** The payment product's id, and the link to which its page returns. */
  payment: { product?: number; returnUri: string };
};
