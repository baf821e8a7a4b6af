import { normalize } from './normalize';

export const textSizes = {
  H11: { fontSize: normalize(10) },
  H12: { fontSize: normalize(11) },
  H13: { fontSize: normalize(12) },
  H14: { fontSize: normalize(13) },
  H15: { fontSize: normalize(14) },
  H16: { fontSize: normalize(15) },
  H17: { fontSize: normalize(15) },
  H20: { fontSize: normalize(18) },
  H22: { fontSize: normalize(22) },
  H32: { fontSize: normalize(28) },
  H40: { fontSize: normalize(35) },
};

export type TextSize = keyof typeof textSizes;
