import { join } from 'node:path';
import { dayOf, now, timeOf } from '../clock';
import { done, fileAnswer, isRecord, readJson, refusal, type Service } from '../service';
import {
  choices,
  liveEnds,
  occupancies,
  type Situations,
  setSituations,
  situations,
  topics,
  troubles,
} from '../situations';
import { isTrain } from '../timetable/line';
import { runsOn } from '../timetable/runs';

const file = (name: string, type: string) => () =>
  fileAnswer(join(__dirname, name), `${type}; charset=utf-8`);

const trainsOfToday = () =>
  runsOn(dayOf(now()))
    .filter(({ line }) => isTrain(line))
    .flatMap(({ name, stops }) => {
      const [from, to] = [stops[0], stops.at(-1)];
      if (!from || !to) return [];
      const way = `${timeOf(from.departure).slice(0, 5)} ${from.place.names.nl} – ${to.place.names.nl}`;
      return { name, way };
    });

const oneOf = (allowed: readonly unknown[]) => (value: unknown) => allowed.includes(value);

const isFlag = oneOf([true, false]);

const isNumber = (value: unknown) => typeof value === 'number';

const areTopics = (value: unknown) => Array.isArray(value) && value.every(oneOf(topics));

const isDay = (value: unknown) => /^\d{4}-\d{2}-\d{2}$/.test(String(value));

const newsFields: Record<string, (value: unknown) => boolean> = {
  on: isDay,
  delay: isNumber,
  liveAt: oneOf(liveEnds),
  catchesUp: isFlag,
  platform: (value) => typeof value === 'string',
  hadNoPlatform: isFlag,
  cancelled: isFlag,
  skips: (value) => Array.isArray(value) && value.every((code) => typeof code === 'string'),
  replacedByBus: isFlag,
  occupancy: oneOf(occupancies),
  tripMessages: areTopics,
  legMessages: areTopics,
  reconstruction: oneOf(choices.reconstruction),
  refusedOn: (value) => Array.isArray(value) && value.every(isDay),
};

const isTrainNews = (news: unknown) =>
  isRecord(news) && Object.entries(news).every(([name, value]) => newsFields[name]?.(value));

/** A slip of the pen in a test must not pass for a situation. */
const areSituations = (wanted: unknown, serviceNames: string[]): wanted is Partial<Situations> => {
  const fits: Record<string, (value: unknown) => boolean> = {
    services: (value) =>
      isRecord(value) &&
      Object.keys(value).every(oneOf(serviceNames)) &&
      Object.values(value).every(oneOf(troubles)),
    slowSeconds: isNumber,
    orderSeconds: isNumber,
    codeSeconds: isNumber,
    trains: (value) => isRecord(value) && Object.values(value).every(isTrainNews),
  };
  for (const [name, allowed] of Object.entries(choices)) fits[name] = oneOf(allowed);
  return isRecord(wanted) && Object.entries(wanted).every(([name, value]) => fits[name]?.(value));
};

/** The page for people, and what tests use to set the scene. No situation ever touches it. */
export const controlOf = (services: Service[]): Service => {
  const serviceNames = services.map(({ name }) => name);
  return {
    name: '',
    requests: {
      'GET /': file('page.html', 'text/html'),
      'GET /page.css': file('page.css', 'text/css'),
      'GET /page.js': file('page.js', 'text/javascript'),
      // Where `npm start` serves it, on the machine that the page came from.
      'GET /app': ({ url }) =>
        Response.redirect(`http://${new URL(url).hostname}:${process.env.PORT || '8081'}`),
      'GET /choices': () =>
        Response.json({ services: serviceNames, troubles, topics, trains: trainsOfToday(), ...choices }),
      'GET /situations': () => Response.json(situations),
      'PUT /situations': async (request) => {
        const wanted = await readJson(request);
        if (!areSituations(wanted, serviceNames)) return refusal('No such situation: see GET /choices.');
        setSituations(wanted);
        return done();
      },
      'POST /reset': () => {
        setSituations();
        for (const service of services) service.reset?.();
        return done();
      },
    },
  };
};
