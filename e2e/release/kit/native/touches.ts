// A finger on the screen.
import type { View } from '../views';
import { host } from './host';
import { boxOf, latestOf, send } from './renderer';

const discrete = 2;

export function press(view: View) {
  const { x, y } = boxOf(view);
  const touch = () => ({
    identifier: 0,
    target: view.tag,
    pageX: x + 5,
    pageY: y + 5,
    locationX: 5,
    locationY: 5,
    force: 1,
    timestamp: host.now(),
  });
  const down = touch();
  send(view, 'topTouchStart', { ...down, touches: [down], changedTouches: [down] }, discrete);
  host.setTimeout(() => {
    const up = touch();
    const now = latestOf(view.tag);
    if (now) send(now, 'topTouchEnd', { ...up, touches: [], changedTouches: [up] }, discrete);
  }, 60);
}
