/** What lies under something else, or beside what is seen, can neither be reached by keyboard nor read out. */
export const covered = (isCovered: boolean) => (isCovered ? { 'aria-hidden': true, inert: true } : {});
