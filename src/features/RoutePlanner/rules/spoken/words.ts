import { type TextKey, translate } from '@/i18n/translate';
import type { Instant } from '@/utils/dates/date';
import { getTime } from '@/utils/dates/format';
import { BusType, type Journey, JourneyType, type Location } from '../../records';
import { getNewsInMinutes } from '../punctuality';

type Under<Prefix extends string, Key> = Key extends `${Prefix}.${infer Rest}` ? Rest : never;
type SpokenKey = Under<'routeplanner.accessibility', TextKey>;

export const say = (key: SpokenKey, values?: Record<string, unknown>): string =>
  translate(`routeplanner.accessibility.${key}`, values).trim();

/** Sentences that do not apply are left out. */
export const joinSentences = (sentences: readonly (string | false | null | undefined)[]): string =>
  sentences.filter(Boolean).join('. ');

export const sayAmount = (amount: number, unit: 'hours' | 'minutes'): string =>
  `${amount} ${say(`tripItem.units.${unit}.${amount === 1 ? 'singular' : 'plural'}`)}`;

const lowerCase = <Text extends string>(text: Text) => text.toLowerCase() as Lowercase<Text>;

/** "Train", "Bus", "Walk for 300m", "Walk". */
export function sayType({ type, distance }: Journey): string {
  if (!type || type === JourneyType.TRANSFER) return '';
  if (type === JourneyType.WALK && !distance) return say('walkJourneyType');
  return say(`transports.${lowerCase(type)}`, { distance });
}

/** The means of transport, with the kind of train; a bus is a bus, whatever it replaces. */
export function sayTransport(leg: Journey): string {
  const { subType } = leg;
  if (!subType) return sayType(leg);
  const isBus = subType === BusType.REPLACEMENT_BUS || subType === BusType.BUS_WHITE;
  return say(isBus ? 'transports.bus' : `transports.${lowerCase(subType)}`);
}

/** The traveller can't get on. An own way is never cancelled, whatever becomes of the stops at its ends. */
export const isRideCancelled = ({ transport, cancelled, departure }: Journey): boolean =>
  Boolean(transport && (cancelled || departure.cancelled));

export const sayCancellation = (leg: Journey): string | undefined =>
  isRideCancelled(leg) ? say('tripItem.cancellation', { transport: sayType(leg) }) : undefined;

/** How many minutes, late or early, and when it is then. */
export type SpokenDelay = { delay: string; time: string; isEarly: boolean };

/** How late or early a vehicle is at a place, in the same minutes as on the screen. */
export function sayDelay(place: Location): SpokenDelay | undefined {
  const time = getTime(place.rtTime);
  const minutes = getNewsInMinutes(place);
  if (!time || !minutes) return undefined;
  return { delay: sayAmount(Math.abs(minutes), 'minutes'), time, isEarly: minutes < 0 };
}

type Times = Partial<Record<'startTime' | 'endTime' | 'departureTime' | 'destinationDelayTime', Instant>>;

export const calculateDelays = ({ departure, destination }: Journey, times: Times) => ({
  departureDelay: sayDelay({
    ...departure,
    time: times.startTime,
    rtTime: times.departureTime ?? departure.rtTime,
  }),
  destinationDelay: sayDelay({
    ...destination,
    time: times.endTime,
    rtTime: times.destinationDelayTime ?? destination.rtTime,
  }),
});
