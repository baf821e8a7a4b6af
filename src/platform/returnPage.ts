/** In `public/`: it tells its address to the app (`ownWindow.ts`) and closes, without starting the app. */
export const RETURN_PAGE = '/return.html';
