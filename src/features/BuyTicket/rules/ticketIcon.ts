import type { ImageSourcePropType } from 'react-native';

const standard = require('@/assets/icons/tickets/standard.png');

const keysByIcon: [ImageSourcePropType, string[]][] = [
  [require('@/assets/icons/tickets/vimo.png'), ['001', 'FRO', 'DP5']],
  [require('@/assets/icons/tickets/large-family.png'), ['039', '040', '041', '042']],
  [require('@/assets/icons/tickets/journalist.png'), ['043', '050']],
  [require('@/assets/icons/tickets/low-income.png'), ['046']],
  [require('@/assets/icons/tickets/military.png'), ['070']],
  [require('@/assets/icons/tickets/pet.png'), ['089']],
  [require('@/assets/icons/tickets/weekend.png'), ['094']],
  [require('@/assets/icons/tickets/child.png'), ['097']],
  [require('@/assets/icons/tickets/seniors.png'), ['65P']],
  [require('@/assets/icons/tickets/airport.png'), ['700', '800', '805', '806']],
  [require('@/assets/icons/tickets/bike.png'), ['832']],
  [require('@/assets/icons/tickets/class.png'), ['S02', 'S03']],
  [require('@/assets/icons/tickets/pass.png'), ['DP1', 'DP3']],
  [require('@/assets/icons/tickets/parking.png'), ['STALLO_TICKET']],
];

/** The key is a product's id, or for a car park's ticket its type. */
export const getTicketIcon = (key?: string | null): ImageSourcePropType =>
  keysByIcon.find(([, keys]) => keys.includes(key ?? ''))?.[0] ?? standard;
