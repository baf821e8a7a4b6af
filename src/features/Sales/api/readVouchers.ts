import { readInstant } from '@/utils/dates/date';
import {
  type Fields,
  isRecord,
  readFields,
  readFlag,
  readList,
  readNumber,
  readOneOf,
  readRecords,
  readText,
} from '@/utils/read';
import type {
  ExchangeOffer,
  SplitPrice,
  TrivoOffer,
  TrivoProduct,
  TrivoQuote,
  TrivoVoucherRecord,
  VoucherRecord,
} from '../records/vouchers';
import { readDay } from './salesOrders';
import { readItineraryType, readPlace, readPrice, readProductType, readTravelClass } from './salesQuotes';

function readExchangeOffer(offer: Fields): ExchangeOffer {
  const product = readFields(offer.product);
  return {
    product: {
      id: readText(product.id) ?? '',
      name: readText(product.name) ?? '',
      type: readProductType(product.type),
      description: readText(product.description),
      maxConsumptions: readNumber(product.maxConsumptions),
    },
    travelClass: readTravelClass(offer.travelClass),
    departure: readPlace(offer.departure),
    destination: readPlace(offer.destination),
    price: readPrice(offer.price),
    priceCovered: readPrice(offer.priceCovered),
    beginValidityDateTime: readInstant(offer.beginValidityDateTime),
    endValidityDateTime: readInstant(offer.endValidityDateTime),
  };
}

/** Without its code it can't be exchanged. */
export function readVoucher(value: unknown): VoucherRecord | undefined {
  const { id, type, holders, offers, organism } = readFields(value);
  const code = readText(id);
  if (!code) return undefined;
  return {
    id: code,
    type: readText(type),
    holders: readRecords(holders, ({ firstname, lastname }) => ({
      firstname: readText(firstname),
      lastname: readText(lastname),
    })),
    offers: readRecords(offers, readExchangeOffer),
    organism: isRecord(organism) ? { id: readText(organism.id), name: readText(organism.name) } : undefined,
  };
}

function readTrivoProduct(value: unknown): TrivoProduct {
  const product = readFields(value);
  const age = readFields(product.ageLimitation);
  return {
    id: readText(product.id),
    name: readText(product.name) ?? '',
    type: readText(product.type),
    description: readText(product.description),
    icon: readText(product.icon),
    moreInfoURL: readText(product.moreInfoURL),
    isKolvoNeeded: readFlag(product.isKolvoNeeded),
    ageLimitation: { from: readNumber(age.from), to: readNumber(age.to) },
  };
}

function readTrivoOffer(offer: Fields): TrivoOffer {
  const [quantity, split] = [readFields(offer.quantity), readFields(offer.split)];
  return {
    offerId: readText(offer.offerId),
    organismNumber: readText(offer.organismNumber),
    productConfiguration: readText(offer.productConfiguration),
    productCatelog: readText(offer.productCatelog),
    icon: readText(offer.icon),
    quantity: { type: readOneOf(quantity.type, ['LIMITED', 'UNLIMITED']), value: readNumber(quantity.value) },
    split: { b2b: readNumber(split.b2b), b2c: readNumber(split.b2c), gov: readNumber(split.gov) },
    product: readTrivoProduct(offer.product),
    travelClass: readTravelClass(offer.travelClass),
    itineraryType: readItineraryType(offer.itineraryType),
    price: readPrice(offer.price),
    departure: readPlace(offer.departure),
    destination: readPlace(offer.destination),
    beginValidityDate: readDay(offer.beginValidityDate),
    endValidityDate: readDay(offer.endValidityDate),
  };
}

/** Without its code it can be neither claimed nor used. */
export function readTrivoVoucher(value: unknown): TrivoVoucherRecord | undefined {
  const voucher = readFields(value);
  const [validity, beneficary] = [readFields(voucher.validity), voucher.beneficary];
  const voucherCode = readText(voucher.voucherCode);
  if (!voucherCode) return undefined;
  return {
    voucherCode,
    organismNumber: readText(voucher.organismNumber),
    voucherOfferId: readText(voucher.voucherOfferId),
    issuedBy: { name: readText(readFields(voucher.issuedBy).name) },
    validity: { from: readInstant(validity.from), to: readInstant(validity.to) },
    alreadyClaimed: readFlag(voucher.alreadyClaimed) ?? false,
    status: readText(voucher.status) ?? '',
    beneficary: isRecord(beneficary)
      ? {
          id: readText(beneficary.id),
          firstName: readText(beneficary.firstName),
          lastName: readText(beneficary.lastName),
        }
      : undefined,
    offers: readRecords(voucher.offers, readTrivoOffer),
  };
}

export const readTrivoVouchers = (vouchers: unknown) => readList(vouchers, readTrivoVoucher);

/** None without what the customer pays: taken for nothing, it would be ordered as free. */
function readSplitPrice(value: unknown): SplitPrice | undefined {
  const split = readFields(value);
  const b2c = readPrice(split.b2c);
  if (!b2c) return undefined;
  const nothing = { ...b2c, amount: 0 };
  return {
    component: readText(split.component),
    b2b: readPrice(split.b2b) ?? nothing,
    b2c,
    gov: readPrice(split.gov) ?? nothing,
  };
}

function readPricedProduct(value: unknown) {
  const priced = readFields(value);
  const price = readSplitPrice(priced.price);
  return (
    price && {
      productCatalogId: readText(priced.productCatalogId),
      productType: readText(priced.productType),
      productConfiguration: readText(priced.productConfiguration),
      signature: readText(priced.signature),
      price,
      upgradeprice: readSplitPrice(priced.upgradeprice),
    }
  );
}

export function readTrivoQuote(value: unknown): TrivoQuote | undefined {
  const quote = readPricedProduct(value);
  return quote && { ...quote, upgradeQuote: readPricedProduct(readFields(value).upgradeQuote) };
}
