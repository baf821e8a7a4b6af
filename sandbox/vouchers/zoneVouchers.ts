import { LostAnswer, type Resolvers, serviceError } from '../graphql';
import { accountWithId } from '../profile/accounts';
import { customerOf } from '../sales/customer';
import { writeStation } from '../sales/locations';
import { inItsLanguage, money, type Route } from '../sales/offer';
import { situations } from '../situations';
import {
  canBeClaimed,
  claim,
  organisms,
  type Voucher,
  type VoucherOffer,
  vouchersOf,
  voucherWithCode,
} from './book';
import { journey, writeOfferedProduct } from './products';
import { refusalTexts, refusalTitles } from './texts/refusals';

const writeEnd = (end: keyof Route) => inItsLanguage((language) => writeStation(journey[end], language));

const writeOffer = (
  { id, product, share, usesLeft, configuration, catalogue }: VoucherOffer,
  { firstDay, lastDay, organism }: Voucher,
) => ({
  offerId: id,
  organismNumber: organism,
  quantity: { type: usesLeft === undefined ? 'UNLIMITED' : 'LIMITED', value: usesLeft },
  split: share,
  product: inItsLanguage((language) => writeOfferedProduct(product, language)),
  price: money(product.cents),
  ...(!product.isOfPartner && {
    travelClass: 'SECOND',
    itineraryType: 'ROUNDTRIP',
    departure: writeEnd('from'),
    destination: writeEnd('to'),
  }),
  beginValidityDate: firstDay,
  endValidityDate: lastDay,
  icon: product.icon,
  productConfiguration: configuration,
  productCatelog: catalogue,
});

function writeVoucher(voucher: Voucher) {
  const { code, organism, holderId, firstDay, lastDay, status, offers } = voucher;
  const holder = accountWithId(holderId)?.user;
  return {
    voucherCode: code,
    organismNumber: organism,
    voucherOfferId: offers[0]?.id,
    issuedBy: { name: organisms[organism] },
    validity: { from: `${firstDay}T00:00:00`, to: lastDay && `${lastDay}T23:59:59` },
    alreadyClaimed: Boolean(holderId),
    status,
    offers: offers.map((offer) => writeOffer(offer, voucher)),
    beneficary: holder && { ...holder, firstName: holder.firstname, lastName: holder.lastname },
  };
}

type ClaimInput = { voucherCode: string; customerId: string; birthday: string };

export const zoneVouchers: Resolvers = {
  trivoVaoucher: ({ voucherCode }: { voucherCode: string }) => {
    const voucher = voucherWithCode(voucherCode);
    if (voucher) return writeVoucher(voucher);
    throw serviceError('UNKNOWN_VOUCHER', 'There is no such voucher.', {
      details: refusalTitles.UNKNOWN_VOUCHER,
      extraDetails: refusalTexts.UNKNOWN_VOUCHER,
    });
  },
  trivoVaouchers: ({ customerId }: { customerId: string }, request) =>
    vouchersOf(customerOf(request, customerId).id).map(writeVoucher),
  redeemTrivoVoucher: ({ input }: { input: ClaimInput }, request) => {
    const { id, birthdate } = customerOf(request, input.customerId);
    const voucher = voucherWithCode(input.voucherCode);
    if (!voucher || !canBeClaimed(voucher) || input.birthday !== birthdate)
      throw serviceError('NOT_CLAIMABLE', "This voucher can't be claimed.");
    if (situations.redemption === 'refused') throw serviceError('REFUSED', 'Claiming is set to be refused.');
    claim(voucher, id);
    if (situations.redemption === 'answerLost') throw new LostAnswer();
    return { voucherHolderIdentifier: `${voucher.code}:${id}` };
  },
};
