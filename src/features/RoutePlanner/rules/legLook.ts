import { type IconKey, IconKeys } from '@/designSystem/icons/IconKeys';
import { colorMap } from '@/designSystem/theme/colors';
import type { ColorToken, Theme } from '@/designSystem/theme/types';
import { type Journey, type JourneySubType, JourneyType, type Location } from '../records';
import { isByRail } from './legs';
import { isPast } from './punctuality';

type Kind = JourneyType | JourneySubType;

const icons: Record<Kind, IconKey> = {
  HSR_TRAIN: IconKeys.HIGHSPEED,
  IC_TRAIN: IconKeys.TRAIN_WHITE,
  L_TRAIN: IconKeys.L_TRAIN,
  P_TRAIN: IconKeys.TRAIN_WHITE,
  S_TRAIN: IconKeys.S_TRAIN_WHITE,
  BUS_WHITE: IconKeys.BUS_WHITE,
  REPLACEMENT_BUS: IconKeys.BUS,
  BIKE: IconKeys.BIKE,
  BUS: IconKeys.BUS,
  CAR: IconKeys.CAR,
  METRO: IconKeys.METRO,
  TRAIN: IconKeys.TRAIN_WHITE,
  TRANSFER: IconKeys.SWITCH,
  WALK: IconKeys.WALK,
  TAXI: IconKeys.CAR,
  TRAM: IconKeys.TRAM,
};

export const getJourneyIcon = ({ type, subType }: Journey): IconKey =>
  icons[subType ?? type ?? JourneyType.TRAIN];

const colors: Partial<Record<Kind, ColorToken>> = {
  L_TRAIN: 'L_train_color_01',
  IC_TRAIN: 'ic_train_color_01',
  P_TRAIN: 'train_color_01',
  S_TRAIN: 's_train_color_01',
  HSR_TRAIN: 'express_train_color_01',
  REPLACEMENT_BUS: 'replacement_bus_color_01',
  TRAM: 'tram_color_01',
  METRO: 'metro_color_01',
  BUS: 'bus_color_01',
  TAXI: 'car_color_01',
  CAR: 'car_color_01',
  WALK: 'walk_color_01',
  BIKE: 'bike_color_01',
};

/** The colour of a leg, or of one of its places; a change and a vehicle of an unknown kind have none. */
export function getJourneyColor(
  leg: Journey,
  theme: Theme,
  place?: Location,
  isPastColorOff = false,
): string | undefined {
  if (leg.cancelled || place?.cancelled) return theme.colors.cancelled_stop_color_01;
  if (!isPastColorOff && isPast(place)) return theme.colors.past_stop_color_01;
  const kind = isByRail(leg) ? leg.subType : leg.type;
  const token = kind && colors[kind];
  return token ? theme.colors[token] : undefined;
}

function luminance(color: string): number {
  const channel = (at: number) => (Number.parseInt(color.slice(at, at + 2), 16) / 255) ** 2.2;
  return 0.2126 * channel(1) + 0.7152 * channel(3) + 0.0722 * channel(5);
}

/** White as long as it stands out three to one against the "#rrggbb" behind it, and on the grey of what has passed. */
export const getIconColorOn = (background: string, { colors }: Theme): string =>
  background === colors.past_stop_color_01 || luminance(background) <= 0.3
    ? colorMap.white
    : colorMap.blackPearl;
