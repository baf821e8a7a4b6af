import { place } from '@/platform/screenReader/place';
import { focusElement } from '@/services/accessibility';

/** Notes where a screen reader is; the answer leads it back there, unless it has gone elsewhere by then. */
export function rememberFocus() {
  const opener = place.last();
  const isElsewhere = () => {
    const now = place.last();
    // What it was led to within the layer has gone with that.
    return now !== opener && now?.isConnected;
  };
  return () => {
    focusElement({
      get current() {
        return opener?.isConnected && !isElsewhere() ? opener : null;
      },
    });
  };
}
