import type { ImageSourcePropType } from 'react-native';
import type { ColorToken, Theme } from '@/designSystem/theme/types';
import { type TextKey, translate } from '@/i18n/translate';
import type { Journey } from '../records';

export type OccupancyLevel =
  'SEATSAVAILABLE' | 'LIMITEDSEATSAVAILABLE' | 'STANDINGPLACES' | 'FULL' | 'NODATA';

const levels: readonly OccupancyLevel[] = [
  'NODATA',
  'SEATSAVAILABLE',
  'LIMITEDSEATSAVAILABLE',
  'FULL',
  'FULL',
];

export const getOccupancyFromJournay = ({ departure }: Journey): OccupancyLevel | undefined =>
  levels[departure.CommercialInfo?.Occupancy?.Level ?? 0];

type Step = { text: TextKey; color: ColorToken; isStanding?: true };
type Scale = Partial<Record<OccupancyLevel, Step>>;

const fourSteps: Scale = {
  SEATSAVAILABLE: { text: 'predictive.seatsAvailable', color: 'occupancy_seats_01' },
  LIMITEDSEATSAVAILABLE: { text: 'predictive.limitedSeatsAvailable', color: 'occupancy_limited_seats_01' },
  STANDINGPLACES: {
    text: 'predictive.standingPlaces',
    color: 'occupancy_standing_places_01',
    isStanding: true,
  },
  FULL: { text: 'predictive.full', color: 'occupancy_full_01', isStanding: true },
};

const threeSteps: Scale = {
  SEATSAVAILABLE: fourSteps.SEATSAVAILABLE,
  LIMITEDSEATSAVAILABLE: { text: 'predictive.limitedSeatsAvailable', color: 'occupancy_standing_places_01' },
  FULL: { text: 'predictive.full', color: 'occupancy_full_01' },
};

const stepOf = (level: OccupancyLevel | undefined, steps: number) =>
  level && (steps === 3 ? threeSteps : fourSteps)[level];

export function getOccupancyText(level: OccupancyLevel | undefined, steps: number): string | undefined {
  const step = stepOf(level, steps);
  return step && translate(step.text);
}

export function getOccupancyColor(level: OccupancyLevel | undefined, steps: number, { colors }: Theme) {
  const step = stepOf(level, steps);
  return step && colors[step.color];
}

/** Standing passengers are drawn further apart. */
export const hasOccupancyMargin = (level: OccupancyLevel | undefined, steps: number): boolean =>
  Boolean(stepOf(level, steps)?.isStanding);

export function getOccupancyIcon(level: OccupancyLevel | undefined, steps: number): ImageSourcePropType {
  const step = stepOf(level, steps);
  const isStanding = step ? step.isStanding : steps !== 3;
  return isStanding
    ? require('@/assets/icons/passenger-standing.png')
    : require('@/assets/icons/passenger-sitting.png');
}
