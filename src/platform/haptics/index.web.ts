import { hapticsByVibration } from './vibrations';

export const haptics = hapticsByVibration((lengths) => {
  // Browsers complain about vibration before the first touch.
  if (navigator.userActivation?.hasBeenActive) navigator.vibrate?.(lengths);
});
