import { tripInTrain } from '../planner/oneTrain';
import { pageOfTrips } from '../planner/pages';
import { placesNamed } from '../planner/placeSearch';
import { problem } from '../planner/problems';
import { readCount, readEnds, readLanguage, readPage, readWish } from '../planner/readQuery';
import { reconstruct } from '../planner/reconstruction';
import { runOfReference } from '../planner/references';
import type { Trip } from '../planner/trip';
import { writeFoundPlace } from '../planner/writePlace';
import { writeRun } from '../planner/writeRun';
import { writeTrip } from '../planner/writeTrip';
import type { Asked, Service } from '../service';
import { situations } from '../situations';

const withKey =
  (answer: (query: URLSearchParams, language: string) => unknown) =>
  async (request: Request, { query }: Asked) => {
    if (!request.headers.get('X-API-KEY')) throw problem('noKey');
    return Response.json(await answer(query, readLanguage(query)));
  };

const writeTrips = (trips: Trip[], language: string) => ({
  Trip: trips.map((trip, index) => writeTrip(trip, index, language)),
});

export const service: Service = {
  name: 'planner',
  requests: {
    'GET /location/name': withKey((query, language) => ({
      stopLocationOrCoordLocation: placesNamed(query.get('input') ?? '')
        .slice(0, readCount(query.get('maxNo'), 10))
        .map((place) => writeFoundPlace(place, language)),
    })),
    'GET /journey': withKey((query, language) => {
      if (situations.tripSearch !== 'answered') throw problem(situations.tripSearch);
      const page = readPage(query);
      const train = query.get('trainFilter');
      if (train) return writeTrips([tripInTrain(train, readEnds(query), page)], language);
      const { trips, earlier, later } = pageOfTrips(readWish(query), page);
      return { ...writeTrips(trips, language), scrB: earlier, scrF: later };
    }),
    'GET /journey/recon': withKey(async (query, language) =>
      writeTrips(await reconstruct(query.get('ctx') ?? '', query.get('date')), language),
    ),
    'GET /journey/detail': withKey((query, language) =>
      writeRun(runOfReference(query.get('id') ?? ''), language),
    ),
  },
};
