/*
 * Lets a device create, list, change and delete its subscriptions, which live in one map in
 * memory. What a device sends passes the key check and then the check of its body before keep
 * stores it. An entry whose time is over stays in the map until a reset, so lists and lookups go
 * through alive, which leaves it out. Helpers may throw a refusal, which then becomes the answer.
 */
import { randomUUID } from 'node:crypto';
import { dayOf, type Moment, minute, momentOf, now, wholeDay } from '../clock';
import { type Asked, done, isRecord, readJson, type Service } from '../service';
import { situations } from '../situations';

type Preferences = { name: string; enabled: boolean; recurrence: boolean; weekPlanning: string };

type Train = { trainNumber: string; fromExtUicCode: string; toExtUicCode: string };

/** The details are the app's own notes, which the service only keeps. */
type Wish = Preferences & {
  language: string;
  deviceId: string;
  trip: { tripId: string; trains: Train[]; details?: unknown };
};

export type Subscription = Wish & { subscriptionId: string; subscriptionShardKey: string; ttl: number };

/**
 * endsAt decides whether an entry is alive. The ttl in the subscription is that span in seconds as
 * of the last change, and doesn't run down.
 */
const held = new Map<string, { subscription: Subscription; endsAt: Moment }>();

const refuse = (message: string, status = 400) => Response.json({ message }, { status });

const isText = (value: unknown) => typeof value === 'string' && value !== '';

/**
 * Other fields may be present, so the same check serves a whole wish. The pattern ensures the
 * seven digits that endOf relies on.
 */
const arePreferences = (body: unknown): body is Preferences & Record<string, unknown> =>
  isRecord(body) &&
  isText(body.name) &&
  typeof body.enabled === 'boolean' &&
  typeof body.recurrence === 'boolean' &&
  typeof body.weekPlanning === 'string' &&
  /^[01]{7}$/.test(body.weekPlanning);

const isTrain = (train: unknown) =>
  isRecord(train) && [train.trainNumber, train.fromExtUicCode, train.toExtUicCode].every(isText);

/**
 * An empty list of trains passes.
 */
const isTrip = (trip: unknown) =>
  isRecord(trip) && isText(trip.tripId) && Array.isArray(trip.trains) && trip.trains.every(isTrain);

const isWish = (body: unknown): body is Wish =>
  arePreferences(body) &&
  /^(NL|EN|FR|DE)$/.test(String(body.language)) &&
  isText(body.deviceId) &&
  isTrip(body.trip);

const lastTrainsAfterMidnight = 180 * minute;

/** What repeats lives for a year; a one-off until the last of its days within the coming week is over. */
const endOf = ({ recurrence, weekPlanning }: Preferences): Moment => {
  if (recurrence) return now() + 365 * wholeDay;
  const today = momentOf(dayOf(now()));
  // getUTCDay starts at Sunday with 0; this makes Monday 0 and Sunday 6. A Wednesday goes from 3
  // to 2.
  const sinceMonday = (new Date(today).getUTCDay() + 6) % 7;
  // Turns the week so that it begins today: on a Wednesday, 0010100 becomes 1010000. A chosen day
  // that has passed this week thus counts for the next one.
  const fromToday = weekPlanning.slice(sinceMonday) + weekPlanning.slice(0, sinceMonday);
  // In that example the last 1 is at 2, so the end is three days and three hours after today
  // began: Saturday at 03:00. With no day chosen, lastIndexOf gives -1 and the subscription ends
  // as if today were chosen.
  return today + (Math.max(0, fromToday.lastIndexOf('1')) + 1) * wholeDay + lastTrainsAfterMidnight;
};

/** Its life begins anew with each change. */
const keep = (wanted: Omit<Subscription, 'ttl'>) => {
  const endsAt = endOf(wanted);
  // The ttl comes after the spread, because a change hands in the found subscription with its old
  // one.
  const subscription = { ...wanted, ttl: Math.round((endsAt - now()) / 1000) };
  // A known id replaces its entry, so creating and changing can share this.
  held.set(subscription.subscriptionId, { subscription, endsAt });
  return subscription;
};

const alive = () =>
  [...held.values()].filter(({ endsAt }) => endsAt > now()).map(({ subscription }) => subscription);

/**
 * Decoding turns NL%2F0 back into NL/0. Both parts must match, and an expired subscription is not
 * found either.
 */
const addressed = ({ parts: { id = '', shardKey = '' } }: Asked) => {
  const found = alive().find(
    ({ subscriptionId, subscriptionShardKey }) =>
      subscriptionId === decodeURIComponent(id) && subscriptionShardKey === decodeURIComponent(shardKey),
  );
  if (!found) throw refuse('There is no such subscription.', 404);
  return found;
};

const withKey = (answer: Service['requests'][string]) => (request: Request, asked: Asked) =>
  request.headers.get('X-API-KEY') ? answer(request, asked) : refuse('The access key is missing.', 401);

/** Keeps the trips that each device wants to be alerted about. It sends no alerts. */
export const service: Service = {
  name: 'alerts',
  requests: {
    // For the control page and the journeys: those of all devices.
    'GET /': () => Response.json(alive()),
    'GET /subscriptions': withKey((_request, { query }) => {
      if (!query.get('deviceId')) return refuse('The device is not named.');
      // Empties just this answer; the subscriptions stay and can still be changed or deleted.
      const listed = situations.favouriteList === 'empty' ? [] : alive();
      return Response.json(listed.filter(({ deviceId }) => deviceId === query.get('deviceId')));
    }),
    'POST /subscriptions': withKey(async (request) => {
      const wish = await readJson(request);
      if (!isWish(wish)) return refuse('The subscription is not complete.');
      // Spread after the wish, so ids in the body don't count. The number comes from the map's
      // size before adding: the first Dutch one in an empty map gets NL/0.
      const address = {
        subscriptionId: randomUUID(),
        subscriptionShardKey: `${wish.language}/${held.size % 8}`,
      };
      return Response.json(keep({ ...wish, ...address }), { status: 201 });
    }),
    'PUT /subscriptions/:id/:shardKey': withKey(async (request, asked) => {
      const changes = await readJson(request);
      if (!arePreferences(changes)) return refuse('The preferences are not complete.');
      // Picks the four preferences, so the trip, the device and the language stay as they were
      // created.
      const { name, enabled, recurrence, weekPlanning } = changes;
      return Response.json(keep({ ...addressed(asked), name, enabled, recurrence, weekPlanning }));
    }),
    'DELETE /subscriptions/:id/:shardKey': withKey((_request, asked) => {
      // The lookup throws when nothing is found, so deleting twice gives 404 and not a second 204.
      held.delete(addressed(asked).subscriptionId);
      return done();
    }),
  },
  reset: () => held.clear(),
};
