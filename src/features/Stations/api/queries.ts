import { getTripsTimeQuery } from '@/features/RoutePlanner/api/tripQuery';
import { readDate } from '@/utils/dates/date';
import type { BoardRequest, StationBoardEntry } from '../records';
import { isArrival } from '../rules/board';

const trainsPerPage = 100;

export const getBoardQuery = ({ UicCode, fromDate }: BoardRequest) => ({
  UicCode,
  optional: { FromDate: readDate(fromDate).format('YYYY-MM-DD HH:mm:ss'), Count: trainsPerPage },
});

/** A departure is followed from the board's station to its end, an arrival from its origin to that station. */
export function getTrainQuery(train: StationBoardEntry, lang: string) {
  const searchForArrival = isArrival(train);
  const date = (searchForArrival ? train.PlannedArrival : train.PlannedDeparture) ?? null;
  return {
    trainFilter: `${train.CommercialType}${train.TrainNumber}`,
    originExtId: searchForArrival ? train.Origin1UicCode : train.UicCode,
    destExtId: searchForArrival ? train.UicCode : train.Destination1UicCode,
    ...getTripsTimeQuery({ date, searchForArrival }),
    lang,
  };
}
