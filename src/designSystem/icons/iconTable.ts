import type { ImageSourcePropType } from 'react-native';
import { colors } from '../theme/colors';
import type { IconKey } from './IconKeys';

export type IconTableEntry = { source: ImageSourcePropType; color: string; size: number };

const WHITE = '#ffffff';
const GREY = '#DEDEDE';
const BLUE = '#0069B4';

const location = require('@/assets/icons/location.png');
const close = require('@/assets/icons/close.png');
const bus = require('@/assets/icons/bus.png');
const logo = require('@/assets/icons/tavik-logo.png');
const walk = require('@/assets/icons/walk.png');
const train = require('@/assets/icons/l-train.png');
const favorite = require('@/assets/icons/favorite.png');

export const iconTable: Record<IconKey, IconTableEntry> = {
  ADDRESS: { source: location, color: WHITE, size: 20 },
  HOME: { source: require('@/assets/icons/home.png'), color: WHITE, size: 20 },
  DELETE: { source: close, color: '#707070', size: 6 },
  BUS: { source: bus, color: WHITE, size: 15 },
  CAR: { source: require('@/assets/icons/car.png'), color: WHITE, size: 15 },
  BIKE: { source: require('@/assets/icons/cycling.png'), color: WHITE, size: 15 },
  ZONE: { source: logo, color: 'red', size: 30 },
  STATION: { source: logo, color: 'red', size: 30 },
  TRAM: { source: require('@/assets/icons/tram.png'), color: WHITE, size: 20 },
  METRO: { source: require('@/assets/icons/metro.png'), color: WHITE, size: 20 },
  WALK: { source: walk, color: WHITE, size: 15 },
  SWITCH: { source: require('@/assets/icons/switch.png'), color: WHITE, size: 40 },
  'ARROW-LEFT': { source: require('@/assets/icons/arrow-left.png'), color: WHITE, size: 20 },
  'ARROW-RIGHT': { source: require('@/assets/icons/arrow-right.png'), color: WHITE, size: 20 },
  'ARROW-UP': { source: require('@/assets/icons/arrow-up.png'), color: BLUE, size: 20 },
  'ARROW-DOWN': { source: require('@/assets/icons/arrow-down.png'), color: BLUE, size: 20 },
  'BUS-WHITE': { source: bus, color: WHITE, size: 15 },
  'WALK-GRAY': { source: walk, color: WHITE, size: 15 },
  'TRAIN-WHITE': { source: train, color: WHITE, size: 15 },
  'L-TRAIN': { source: train, color: WHITE, size: 15 },
  'S-TRAIN-WHITE': { source: require('@/assets/icons/s-train.png'), color: '#006499', size: 15 },
  'CURRENT-LOCATION': { source: location, color: WHITE, size: 20 },
  HIGHSPEED: { source: require('@/assets/icons/express-train.png'), color: WHITE, size: 15 },
  'ROAD-WORK': { source: require('@/assets/icons/roadwork.png'), color: BLUE, size: 20 },
  'WARNING-2': { source: require('@/assets/icons/warning-2.png'), color: BLUE, size: 20 },
  WARNING: { source: require('@/assets/icons/warning.png'), color: BLUE, size: 20 },
  CLOSE: { source: close, color: BLUE, size: 20 },
  EYE: { source: require('@/assets/icons/eye.png'), color: GREY, size: 12 },
  FAVORITES: { source: favorite, color: GREY, size: 34 },
  FAVORITES_FULL: { source: favorite, color: '#ffd046', size: 34 },
  RELOAD: { source: require('@/assets/icons/reload.png'), color: BLUE, size: 20 },
};

/** The circle behind the icon of a means of transport; the other icons have none. */
export const ClassMap: { readonly [name: string]: string } = {
  BUS: colors.busColor,
  'S-TRAIN-WHITE': colors.sTrainColor,
  'L-TRAIN': colors.lTrainColor,
  'TRAIN-WHITE': colors.trainColor,
  HIGHSPEED: colors.expressTrainColor,
  WALK: colors.walkColor,
  TRAM: colors.tramColor,
  METRO: colors.metroColor,
  CAR: colors.carColor,
  BIKE: colors.bikeColor,
};
