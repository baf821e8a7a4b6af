import { nearTo } from '@/features/RoutePlanner/api/formatters/times';
import { readInstant } from '@/utils/dates/date';
import { type Fields, readFields, readRecords, readText } from '@/utils/read';
import type { BoardStamps, StationBoardEntry } from '../records';

const readEntry = (entry: Fields): StationBoardEntry => ({
  CommercialType: readText(entry.CommercialType) ?? '',
  TrainNumber: readText(entry.TrainNumber) ?? '',
  UicCode: readText(entry.UicCode),
  Destination1UicCode: readText(entry.Destination1UicCode),
  Origin1UicCode: readText(entry.Origin1UicCode),
  DestinationNl: readText(entry.DestinationNl),
  DestinationFr: readText(entry.DestinationFr),
  OriginNl: readText(entry.OriginNl),
  OriginFr: readText(entry.OriginFr),
  PlannedDeparture: readInstant(entry.PlannedDeparture),
  ExpectedDeparture: nearTo(readInstant(entry.PlannedDeparture), readInstant(entry.ExpectedDeparture)),
  PlannedArrival: readInstant(entry.PlannedArrival),
  ExpectedArrival: nearTo(readInstant(entry.PlannedArrival), readInstant(entry.ExpectedArrival)),
  EntryDate: readInstant(entry.EntryDate),
  Platform: readText(entry.Platform),
  State: readText(entry.State),
});

const takesPassengers = ({ CommercialType }: StationBoardEntry) =>
  CommercialType !== 'SERV' && !CommercialType.includes('TEST');

/** Fails without a list of trains: an empty one would tell the traveller that there are none. */
export function readBoard(answer: unknown): BoardStamps & { entries: StationBoardEntry[] } {
  const { entries, requestDate, lastUpdate } = readFields(answer);
  if (!Array.isArray(entries)) throw new Error('The station board has no list of trains');
  return {
    entries: readRecords(entries, readEntry).filter(takesPassengers),
    requestDate: readInstant(requestDate),
    lastUpdate: readInstant(lastUpdate),
  };
}
