// Text fields, and the keyboard that comes and goes with them.
import type { View } from '../views';
import { emit } from './engine';
import { host, isAndroid } from './host';
import { commands, latestOf, send } from './renderer';

const keyboardHeight = 290;
const counted = new Map<number, number>();
let focused: View | undefined;

function tellOfAndroidKeyboard(isUp: boolean) {
  const { width, height } = host.window;
  const { top, bottom } = host.insets;
  // The window reaches behind the bars and stays as large as it is.
  const place = isUp
    ? { screenY: height - keyboardHeight, height: keyboardHeight - bottom }
    : { screenY: height - top - bottom, height: 0 };
  emit(isUp ? 'keyboardDidShow' : 'keyboardDidHide', {
    endCoordinates: { screenX: 0, width, ...place },
    duration: 0,
    easing: 'keyboard',
  });
}

function tellOfAppleKeyboard(isUp: boolean) {
  const { width, height } = host.window;
  const up = { screenX: 0, screenY: height - keyboardHeight, width, height: keyboardHeight };
  const down = { ...up, screenY: height };
  for (const when of ['Will', 'Did']) {
    emit(`keyboard${when}${isUp ? 'Show' : 'Hide'}`, {
      startCoordinates: isUp ? down : up,
      endCoordinates: isUp ? up : down,
      duration: 250,
      easing: 'keyboard',
      isEventFromThisApp: true,
    });
  }
}

const tellOfKeyboard = isAndroid ? tellOfAndroidKeyboard : tellOfAppleKeyboard;

function focus(field: View) {
  if (focused?.tag === field.tag) return;
  const wasUp = focused !== undefined;
  if (focused) send(focused, 'topBlur');
  focused = field;
  send(field, 'topFocus');
  if (!wasUp) tellOfKeyboard(true);
}

function blur(field: View) {
  if (focused?.tag !== field.tag) return;
  focused = undefined;
  const now = latestOf(field.tag);
  if (now) send(now, 'topBlur');
  tellOfKeyboard(false);
}

Object.assign(commands, { focus, blur });

export function type(field: View, text: string) {
  focus(field);
  const eventCount = (counted.get(field.tag) ?? 0) + 1;
  counted.set(field.tag, eventCount);
  send(field, 'topChange', { text, eventCount }, 2);
}
