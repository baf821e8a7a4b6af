/*
 * Builds the rows of titles and values that a cell shows. Small helpers pair translation keys with
 * values that may be missing, and the builders for partners, passes and tickets put those pairs in
 * order. Everything then goes through write, which translates the titles and drops what is empty,
 * so a helper may hand over undefined without a check. getPurchaseBodyVM picks the builders by
 * type and by isPartnerProduct, and takes out repeated rows at the end.
 */
import { PTO_CONSTANT } from '@/config/operator';
import { classText, stringLowerCase } from '@/features/BuyTicket/rules/productTexts';
import { noClassRelatedIds } from '@/features/BuyTicket/rules/quotes';
import type { User } from '@/features/MyOrvel/records';
import type { Receivable } from '@/features/Sales/records/orders';
import { getFirstDay, getLastDay } from '@/features/Sales/rules/validity';
import { type TextKey, translate } from '@/i18n/translate';
import { isSame } from '@/utils/value';
import { isTicket } from '../filters';
import { isPartnerProduct } from '../product';
import { showDay } from './days';
import type { BodyRow } from './models';

/** A value that is missing takes its entry with it, and a row its last entry. */
type Entry = readonly [TextKey, string | undefined];
type Row = readonly Entry[];

const classEntry = (receivable: Receivable): Entry => [
  'tickets.class',
  stringLowerCase(classText(receivable) ?? ''),
];

const firstDay = (key: TextKey, receivable: Receivable): Entry => [key, showDay(getFirstDay(receivable))];
const lastDay = (key: TextKey, receivable: Receivable): Entry => [key, showDay(getLastDay(receivable))];
const validity = (receivable: Receivable): Row => [
  firstDay('tickets.validity.validFrom', receivable),
  lastDay('tickets.validity.validUntil', receivable),
];
const card = ({ travelerCard }: Receivable): Row => [
  ['tickets.stalloTicket.kolvoCard', travelerCard?.cardNumber],
];

type Person = { firstname?: string; lastname?: string } | null | undefined;

/**
 * Half a name counts as none, so no row shows a first name without a last name.
 */
const hasBothNames = (person: Person) => Boolean(person?.firstname && person.lastname);

const names = (person: Person): Row =>
  hasBothNames(person)
    ? [
        ['purchases.firstName', person?.firstname],
        ['purchases.lastName', person?.lastname],
      ]
    : [];

/**
 * Both ends or neither: write would drop just the missing one and leave a lone "From".
 */
const bothEnds = (from: string | undefined, to: string | undefined): Row =>
  from && to
    ? [
        ['purchases.from', from],
        ['purchases.to', to],
      ]
    : [];

/** A product for one route names it as its buyer entered it. */
function journey({ product, isTrivo, ...receivable }: Receivable): Row {
  const { departure, destination, inputDeparture, inputDestination } = receivable;
  if (product?.trajectType !== 'TRAJECT' && !isTrivo) return bothEnds(departure?.name, destination?.name);
  // With `||` an empty name falls back too, not only a missing one. An entered 'Quelmar Harbour'
  // and a destination known only as 'Zevrany' give 'Quelmar Harbour - Zevrany'.
  const from = inputDeparture?.name || departure?.name;
  const to = inputDestination?.name || destination?.name;
  return from && to ? [['journey.journey', `${from} - ${to}`]] : [];
}

/**
 * The names come whole from the traveller or whole from the user, never one from each.
 */
const partnerRows = (receivable: Receivable, user: Person): Row[] => [
  receivable.product?.id === PTO_CONSTANT.TECNEXT
    ? []
    : [['voucher.claimVoucher.journey', receivable.journey]],
  bothEnds(receivable.fromTecZone?.label, receivable.toTecZone?.label),
  validity(receivable),
  names(hasBothNames(receivable.traveler) ? receivable.traveler : user),
  card(receivable),
];

function itineraryRows(receivable: Receivable): Row[] {
  const { type, itineraryType, isTrivo, product, departure } = receivable;
  const isCarPark = type === 'STALLO_TICKET';
  if (itineraryType === 'SINGLE' && !isCarPark) {
    const classes = noClassRelatedIds.includes(product?.id ?? '') ? [] : [classEntry(receivable)];
    const first = getFirstDay(receivable);
    // Without a last day the first one serves, so the ticket counts as valid on one day. From
    // 09/04 to 09/05 the days differ, and the class and the validity get a row each.
    const last = getLastDay(receivable) ?? first;
    // One that came from a voucher can be for any day of a month.
    if (first && first !== last) return [classes, validity(receivable)];
    return [[...classes, ['tickets.validity.validOn', showDay(last)]]];
  }
  if (itineraryType === 'ROUNDTRIP' && !isTrivo)
    return [[classEntry(receivable), ['tickets.itineraryType', translate('tickets.returnWay')]]];
  return isCarPark ? [[['tickets.stalloTicket.stationName', departure?.name]], card(receivable)] : [];
}

function validityRow(receivable: Receivable): Row {
  const { itineraryType, isTrivo, product } = receivable;
  const travelDay = firstDay('tickets.validity.travelOn', receivable);
  switch (product?.productValidityBehavior) {
    case 'ON_DATE_RANGE':
      return isTrivo ? [] : validity(receivable);
    case 'ON_DATE_RANGE_WITH_SELECTABLE_RETURNDATE':
      return [travelDay, lastDay('tickets.validity.returnBefore', receivable)];
    case 'ON_DATE':
      // A ticket that isn't a return adds nothing here, and for a SINGLE one itineraryRows has
      // already told the day.
      return itineraryType === 'ROUNDTRIP' && !isTrivo
        ? [travelDay, lastDay('tickets.validity.returnOn', receivable)]
        : [];
    default:
      return [];
  }
}

function ticketRows(receivable: Receivable): Row[] {
  const { type, isTrivo, traveler, departure, destination } = receivable;
  // A PASS_TICKET shows either its day or its journey: the day if isTrivo is set, the journey
  // otherwise.
  const isDayTrip = type === 'PASS_TICKET' && isTrivo;
  const isJourney = isTicket(receivable) || (type === 'PASS_TICKET' && !isTrivo);
  const tripDay = receivable.beginValidityDate ?? getLastDay(receivable) ?? getFirstDay(receivable);
  // A condition that fails leaves an empty row in its place, which write removes, so the order can
  // be read straight from this list.
  return [
    isDayTrip ? [['tickets.validity.dateOfTrip', showDay(tripDay)]] : [],
    isJourney && departure && destination ? journey(receivable) : [],
    isTrivo ? [] : names(traveler),
    ...itineraryRows(receivable),
    validityRow(receivable),
  ];
}

/**
 * The journey is listed twice on purpose. A pass with a fixed journey that isn't isTrivo shows it
 * first, and the later copy goes as a repeat. On other passes only the last one is filled.
 */
const passRows = (pass: Receivable): Row[] => [
  pass.hasFixedJourney && !pass.isTrivo ? journey(pass) : [],
  names(pass.traveler),
  validity(pass),
  [classEntry(pass)],
  journey(pass),
];

const carParkRow = (receivable: Receivable): Row => [
  firstDay('tickets.stalloTicket.date', receivable),
  ['tickets.stalloTicket.pariking', receivable.product?.name],
];

/**
 * The filter runs after the entries are dropped, so it catches rows that were empty from the start
 * and those that have just become so.
 */
const write = (rows: readonly Row[]): BodyRow[] =>
  rows
    .map((row) => row.flatMap(([title, value]) => (value ? { title: translate(title), value } : [])))
    .filter((row) => row.length > 0);

/** What a cell tells of its product. What two kinds of rows have in common is told once. */
export function getPurchaseBodyVM(receivable: Receivable, user?: User | null): BodyRow[] {
  // A partner's pass skips passRows and gets ticketRows after its partner rows.
  const isPartner = isPartnerProduct(receivable);
  const rows = write([
    ...(receivable.type === 'STALLO_TICKET' ? [carParkRow(receivable)] : []),
    ...(isPartner ? partnerRows(receivable, user) : []),
    ...(receivable.type === 'PASS' && !isPartner ? passRows(receivable) : ticketRows(receivable)),
  ]);
  // Rows are compared after translation and as a whole, and the first of two equal ones keeps its
  // place. A partner product whose traveller has both names gets that row from partnerRows and
  // again from ticketRows, and shows it once.
  return rows.filter((row, place) => rows.findIndex((other) => isSame(other, row)) === place);
}

const EXAMPLE_CARD = '0000 1111 222222 33333 4444';

/**
 * The card entry always holds the example number here, and the receivable's own travelerCard isn't
 * read.
 */
export const getOtherProductCellBodyVM = (receivable: Receivable): BodyRow[] =>
  receivable.type === 'STALLO_TICKET'
    ? write([[...carParkRow(receivable), ['tickets.stalloTicket.kolvoCard', EXAMPLE_CARD]]])
    : [];
