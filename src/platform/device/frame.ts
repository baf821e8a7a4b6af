/** In the browser the app is at most this wide, like a phone, in the middle of the window. */
export const FRAME_WIDTH = 400;
