/** Phones give the focus back to the screen by themselves. */
export const rememberFocus = () => () => {};
