import { type Fields, isRecord, readFields, readFlag, readNumber, readRecords, readText } from '@/utils/read';
import {
  BusType,
  type Journey,
  type JourneyDetails,
  JourneyStatus,
  type JourneySubType,
  JourneyType,
  TrainType,
  type Transport,
} from '../../records';
import { filterItineraryMessages, MessageGroup } from '../../rules/messages';
import { messagesOf, notesOf } from './messages';
import { departureLocationFormatter, destinationLocationFormatter, stopLocationsFormatter } from './places';
import { durationFormatter } from './times';

const kindOfCategory = new Map<number, readonly [JourneyType, JourneySubType?]>([
  [0, [JourneyType.TRAIN, TrainType.HSR_TRAIN]],
  [2, [JourneyType.TRAIN, TrainType.IC_TRAIN]],
  [4, [JourneyType.TRAIN, TrainType.S_TRAIN]],
  [6, [JourneyType.TRAIN, TrainType.L_TRAIN]],
  [5, [JourneyType.BUS, BusType.REPLACEMENT_BUS]],
  [8, [JourneyType.METRO]],
  [9, [JourneyType.BUS]],
  [10, [JourneyType.TRAM]],
]);

export const catCodeToJourneyType = (code: number) => kindOfCategory.get(code)?.[0] ?? null;
export const catCodeToJourneySubType = (code: number) => kindOfCategory.get(code)?.[1] ?? null;

const transportFields = [
  'name',
  'num',
  'line',
  'catOut',
  'catIn',
  'catCode',
  'catOutS',
  'catOutL',
  'admin',
] satisfies (keyof Transport)[];

/** A product that can't be read is still a vehicle: only a leg without any counts as a walk. */
const transportFormatter = (product: unknown): Transport | undefined =>
  product == null
    ? undefined
    : Object.fromEntries(transportFields.map((field) => [field, readText(readFields(product)[field])]));

const categoryOf = ({ catCode = '' }: Transport) => Number.parseInt(catCode, 10);

export const parseJourneyTypeByTransport = (transport?: Transport | null): JourneyType | null =>
  transport ? catCodeToJourneyType(categoryOf(transport)) : JourneyType.WALK;

export const parseJourneySubTypeByTransport = (transport?: Transport | null): JourneySubType | null =>
  transport ? catCodeToJourneySubType(categoryOf(transport)) : null;

const namedTypes = new Map<unknown, JourneyType>([
  ['WALK', JourneyType.WALK],
  ['TRSF', JourneyType.WALK],
  ['BIKE', JourneyType.BIKE],
  ['KISS', JourneyType.CAR],
  ['CAR', JourneyType.CAR],
  ['TAXI', JourneyType.TAXI],
  ['BUS', JourneyType.BUS],
  ['BUS_WHITE', JourneyType.BUS],
  ['TRAM', JourneyType.TRAM],
  ['METRO', JourneyType.METRO],
]);

export function journeyTypeFormatter({ Origin, Destination, type, Product }: Fields): JourneyType | null {
  const [from, to] = [Origin, Destination].map((end) => readText(readFields(end).extId));
  // Two addresses have no code at all, and the way between them is no change.
  if (from && from === to) return JourneyType.TRANSFER;
  return type ? (namedTypes.get(type) ?? parseJourneyTypeByTransport(transportFormatter(Product))) : null;
}

export function journeySubTypeFormatter({ type, Product }: Fields): JourneySubType | null {
  if (!type) return null;
  // The planner knows both "BUS_WHITE" and "WHITE_BUS".
  return type === 'WHITE_BUS'
    ? BusType.BUS_WHITE
    : parseJourneySubTypeByTransport(transportFormatter(Product));
}

export const journeyStatusFormatter = (letter: unknown): JourneyStatus | null =>
  Object.values(JourneyStatus).find((status) => status[0] === letter) ?? null;

/** Fails for a leg without both its ends: leaving it out would make another trip of it. */
export function journeyFormatter(answer: unknown): Journey {
  const leg = readFields(answer);
  if (!isRecord(leg.Origin) || !isRecord(leg.Destination))
    throw new Error('The planner sent a leg without a start or an end');
  const cancelled = readFlag(leg.cancelled) ?? false;
  // What does not run stops nowhere, even if its stops don't say so.
  const endOf = (place: Fields) => (cancelled ? { ...place, cancelled } : place);
  return {
    id: readText(readFields(leg.JourneyDetailRef).ref) ?? null,
    idx: readNumber(leg.idx) ?? null,
    type: journeyTypeFormatter(leg),
    subType: journeySubTypeFormatter(leg),
    status: journeyStatusFormatter(leg.JourneyStatus),
    departure: departureLocationFormatter(endOf(leg.Origin)),
    destination: destinationLocationFormatter(endOf(leg.Destination)),
    direction: readText(leg.direction) ?? null,
    transport: transportFormatter(leg.Product),
    messages: filterItineraryMessages(messagesOf(leg), MessageGroup.JOURNEY),
    notes: notesOf(leg),
    reachable: readFlag(leg.reachable) ?? null,
    cancelled,
    partCancelled: readFlag(leg.partCancelled) ?? false,
    distance: readNumber(leg.dist) ?? null,
    duration: durationFormatter(leg.duration),
  };
}

export const journeysFormatter = (legs: unknown): Journey[] | null =>
  Array.isArray(legs) ? legs.map(journeyFormatter) : null;

export function formatJourneyDetails(run: unknown): JourneyDetails {
  if (!isRecord(run)) throw new Error('The planner sent no run');
  const { Stop } = readFields(run.Stops);
  const [transport = null] = readRecords(readFields(run.Names).Name, ({ Product }) =>
    transportFormatter(Product),
  );
  const [direction = null] = readRecords(readFields(run.Directions).Direction, ({ value }) =>
    readText(value),
  );
  return {
    id: readText(run.ref) ?? '',
    stops: Array.isArray(Stop) ? stopLocationsFormatter(Stop) : undefined,
    direction,
    transport,
    messages: run.Messages ? messagesOf(run) : undefined,
    type: parseJourneyTypeByTransport(transport),
    subType: parseJourneySubTypeByTransport(transport),
    heardAt: Date.now(),
  };
}
