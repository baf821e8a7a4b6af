import { type TextKey, translate } from '@/i18n/translate';
import type { Instant } from '@/utils/dates/date';
import { getDiffInMinutes } from '@/utils/dates/difference';
import { getTime } from '@/utils/dates/format';
import { BusType, type Journey, JourneyType } from '../../records';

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

/** The same with the kind of train; a bus is a bus, whatever it replaces. */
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

export type SpokenDelay = { delay: string; time: string };

/** As on the screen, only a whole minute or more is a delay. */
export function sayDelay(planned?: Instant, expected?: Instant): SpokenDelay | undefined {
  const time = getTime(expected);
  const minutes = getDiffInMinutes(expected, planned);
  return time && minutes >= 1 ? { delay: sayAmount(minutes, 'minutes'), time } : undefined;
}

type Times = Partial<Record<'startTime' | 'endTime' | 'departureTime' | 'destinationDelayTime', Instant>>;

export const calculateDelays = ({ departure, destination }: Journey, times: Times) => ({
  departureDelay: sayDelay(times.startTime, times.departureTime ?? departure.rtTime),
  destinationDelay: sayDelay(times.endTime, times.destinationDelayTime ?? destination.rtTime),
});
