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
import type { JourneyDetailAnswer, LegAnswer } from '../answers';
import { messageFormatter, noteFormatter } from './messages';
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

const categoryOf = ({ catCode = '' }: Transport) => Number.parseInt(catCode, 10);

export const parseJourneyTypeByTransport = (transport?: Transport | null): JourneyType | null =>
  transport ? catCodeToJourneyType(categoryOf(transport)) : JourneyType.WALK;

export const parseJourneySubTypeByTransport = (transport?: Transport | null): JourneySubType | null =>
  transport ? catCodeToJourneySubType(categoryOf(transport)) : null;

const namedTypes = new Map<string, JourneyType>([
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

export function journeyTypeFormatter({ Origin, Destination, type, Product }: LegAnswer): JourneyType | null {
  // Two addresses have no code at all, and the way between them is no change.
  if (Origin.extId && Origin.extId === Destination.extId) return JourneyType.TRANSFER;
  return type ? (namedTypes.get(type) ?? parseJourneyTypeByTransport(Product)) : null;
}

export function journeySubTypeFormatter({ type, Product }: LegAnswer): JourneySubType | null {
  if (!type) return null;
  // The planner knows both "BUS_WHITE" and "WHITE_BUS".
  return type === 'WHITE_BUS' ? BusType.BUS_WHITE : parseJourneySubTypeByTransport(Product);
}

export const journeyStatusFormatter = (letter?: string): JourneyStatus | null =>
  Object.values(JourneyStatus).find((status) => status[0] === letter) ?? null;

export const journeyFormatter = (leg: LegAnswer): Journey => ({
  id: leg.JourneyDetailRef?.ref ?? null,
  idx: leg.idx === undefined ? null : Number(leg.idx),
  type: journeyTypeFormatter(leg),
  subType: journeySubTypeFormatter(leg),
  status: journeyStatusFormatter(leg.JourneyStatus),
  departure: departureLocationFormatter(leg.Origin),
  destination: destinationLocationFormatter(leg.Destination),
  direction: leg.direction ?? null,
  transport: leg.Product,
  messages: filterItineraryMessages(messageFormatter(leg.Messages?.Message), MessageGroup.JOURNEY),
  notes: noteFormatter(leg.Notes?.Note),
  reachable: leg.reachable ?? null,
  cancelled: leg.cancelled ?? false,
  partCancelled: leg.partCancelled ?? false,
  distance: leg.dist ?? null,
  duration: durationFormatter(leg.duration),
});

export const journeysFormatter = (legs?: readonly LegAnswer[]): Journey[] | null =>
  legs?.map(journeyFormatter) ?? null;

export function formatJourneyDetails(run: JourneyDetailAnswer): JourneyDetails {
  const transport = run.Names?.Name?.[0]?.Product ?? null;
  return {
    id: run.ref,
    stops: run.Stops && stopLocationsFormatter(run.Stops.Stop),
    direction: run.Directions?.Direction?.[0]?.value ?? null,
    transport,
    messages: run.Messages && messageFormatter(run.Messages.Message),
    type: parseJourneyTypeByTransport(transport),
    subType: parseJourneySubTypeByTransport(transport),
  };
}
