/** What can be chosen for the whole sandbox. */
export const choices = {
  traffic: ['usual', 'onTime'],
  reconstruction: ['accepted', 'refused'],
  token: ['usual', 'shortLived'],
  tokenRefresh: ['accepted', 'refused'],
  payment: ['accepted', 'refused', 'cancelled', 'neverFinal', 'answerLost'],
  order: ['ready', 'staysPending'],
  activation: ['accepted', 'refused'],
} as const;

export const troubles = ['slow', 'failing', 'unreachable'] as const;

/** `delay` in minutes; `platform` holds for every station of the train. */
export type TrainNews = { delay?: number; platform?: string; cancelled?: boolean };

export type Situations = { [Name in keyof typeof choices]: (typeof choices)[Name][number] } & {
  /** By the service's name; the ones not named work. */
  services: Record<string, (typeof troubles)[number]>;
  slowSeconds: number;
  /** By the train's name, "IC2104"; the others run as `traffic` says. */
  trains: Record<string, TrainNews>;
};

const usual = (): Situations => ({
  services: {},
  slowSeconds: 3,
  trains: {},
  traffic: 'usual',
  reconstruction: 'accepted',
  token: 'usual',
  tokenRefresh: 'accepted',
  payment: 'accepted',
  order: 'ready',
  activation: 'accepted',
});

/** How things stand now. Services read it at every request. */
export const situations = usual();

/** What is not named goes back to how it usually is. */
export const setSituations = (wanted: Partial<Situations> = {}) => {
  Object.assign(situations, usual(), wanted);
};
