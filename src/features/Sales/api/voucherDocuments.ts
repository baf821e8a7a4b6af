import type { LanguageCode } from '@/i18n/languages';
import { graphqlDocument } from '@/services/graphql';
import type {
  RedeemExchangeVoucherInput,
  RedeemTrivoVoucherInput,
  TrivoCreateOrderRequest,
  TrivoQuoteInput,
} from '../records/vouchers';
import { inLanguage, orderHeader, stations } from './orderSelections';

type ByCode = { voucherCode: string; language: LanguageCode };

const price = '{ amount currency }';

export const getVoucherQuery = graphqlDocument<{ voucher?: unknown }, ByCode>(`
  query getVoucher($voucherCode: String!, $language: Language!) {
    voucher(voucherCode: $voucherCode) {
      id type
      holders { firstname lastname }
      offers {
        ${inLanguage('product', 'id name type description maxConsumptions')}
        travelClass
        ${stations('id name')}
        price ${price}
        priceCovered ${price}
        beginValidityDateTime endValidityDateTime
      }
      reductionCode employeeNumber invoiceReference
      organism { id name }
    }
  }
`);

export const redeemExchangeVoucherMutation = graphqlDocument<
  { result?: unknown },
  { language: LanguageCode; input: RedeemExchangeVoucherInput }
>(`
  mutation redeemExchangeVoucher($language: Language!, $input: RedeemExchangeVoucherInput!) {
    result: redeemExchangeVoucher(input: $input) {
      ${orderHeader} salesChannel
      items {
        ${inLanguage('product', 'id name type')}
        price ${price}
        priceCovered ${price}
        traveler { firstname lastname birthdate }
        ${inLanguage('inputDeparture', 'name')}
        ${inLanguage('inputDestination', 'name')}
      }
    }
  }
`);

const trivoVoucher = `
  voucherCode organismNumber voucherOfferId alreadyClaimed status
  issuedBy { name }
  validity { from to }`;

/** `more` is for the offer itself, `product` for its product. */
const offers = ({ more = '', product = '' } = {}) => `
  offers {
    quantity { type value }
    split { b2b b2c gov }
    ${inLanguage('product', `id name description type icon moreInfoURL ${product}`)}
    travelClass itineraryType
    price ${price}
    ${stations('id name')}
    beginValidityDate endValidityDate subscriptionType parkingProductType priceCategory
    ${more}
  }`;

export const getTrivoVoucherQuery = graphqlDocument<{ trivoVaoucher?: unknown }, ByCode>(`
  query getTrivoVoucher($voucherCode: String!, $language: Language!) {
    trivoVaoucher(voucherCode: $voucherCode, language: $language) {
      ${trivoVoucher}
      ${offers()}
      beneficary { id firstName lastName email birthdate }
    }
  }
`);

export const redeemTrivoVoucherMutation = graphqlDocument<
  { redeemTrivoVoucher?: unknown },
  { input: RedeemTrivoVoucherInput }
>(`
  mutation redeemTrivoVoucher($input: RedeemTrivoVoucherInput!) {
    redeemTrivoVoucher(input: $input) { voucherHolderIdentifier }
  }
`);

export const getTrivoIVouchersQuery = graphqlDocument<
  { trivoVaouchers?: unknown },
  { customerId: string; language: LanguageCode; salesChannel: TrivoQuoteInput['salesChannel'] }
>(`
  query getTrivoIVouchers($customerId: String!, $language: Language!, $salesChannel: SalesChannel!) {
    trivoVaouchers(customerId: $customerId, language: $language, salesChannel: $salesChannel) {
      ${trivoVoucher}
      ${offers({
        more: 'icon travelDate returnDate description productConfiguration offerId productCatelog organismNumber',
        product: 'isKolvoNeeded trivoProductType ageLimitation { from to } needsDepartureAndArrival',
      })}
      beneficary { id firstName lastName }
    }
  }
`);

const split = `{ component b2b ${price} b2c ${price} gov ${price} }`;
const pricedProduct = `
  productCatalogId productConfiguration productType signature
  price ${split}
  upgradeprice ${split}`;

export const getSelectedTrivoQuoteQuery = graphqlDocument<
  { trivoQuote?: unknown },
  { input: TrivoQuoteInput }
>(`
  query getSelectedTrivoQuote($input: TrivoQuoteInput) {
    trivoQuote(input: $input) {
      ${pricedProduct}
      upgradeQuote { ${pricedProduct} }
    }
  }
`);

export const createTrivoOrderMutation = graphqlDocument<
  { result?: unknown },
  { input: TrivoCreateOrderRequest }
>(`
  mutation createTrivoOrder($input: TrivoCreateOrderRequest) {
    result: createTrivoOrder(input: $input) { orderId transactionId paymentRedirectUrl createdDateTime }
  }
`);
