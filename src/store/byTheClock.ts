/** For a selector that depends on the clock: left to itself, it would not look again while the state stands. */
export const byTheClock = { argsMemoize: <Select>(select: Select) => select };
