import { getTripsTimeQuery } from '@/features/RoutePlanner/api/tripQuery';
import { readDate } from '@/utils/dates/date';
import type { BoardRequest, StationBoardEntry } from '../records';

const trainsPerPage = 100;

export const getBoardQuery = ({ UicCode, fromDate }: BoardRequest) => ({
  UicCode,
  optional: { FromDate: readDate(fromDate).format('YYYY-MM-DD HH:mm:ss'), Count: trainsPerPage },
});

/** A departure is followed from the board's station to its end, an arrival from its origin to that station. */
export function getTrainQuery(train: StationBoardEntry, lang: string) {
  const isArrival = !train.Destination1UicCode;
  const date = (isArrival ? train.PlannedArrival : train.PlannedDeparture) ?? null;
  return {
    trainFilter: `${train.CommercialType}${train.TrainNumber}`,
    originExtId: isArrival ? train.Origin1UicCode : train.UicCode,
    destExtId: isArrival ? train.UicCode : train.Destination1UicCode,
    ...getTripsTimeQuery({ date, searchForArrival: isArrival }),
    lang,
  };
}
