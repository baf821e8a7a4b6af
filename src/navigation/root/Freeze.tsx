import { type PropsWithChildren, Suspense, useEffect, useReducer, useState } from 'react';

/*
 * A frozen screen is one that React takes to be loading for ever. After each change beneath it, React tries it
 * twice more and gives up. But when two screens get out of step in this, each one's last try undoes the other's
 * (React 19.3), and they keep the processor busy until something else is drawn. So soon after a try, something is.
 */
const nudgeAfterMs = 100;

// biome-ignore lint/suspicious/noThenProperty: React takes it for a promise
const never = { then() {} };

function createNudge() {
  let isDue = false;
  const nudge = {
    draw: undefined as (() => void) | undefined,
    soon() {
      if (isDue) return;
      isDue = true;
      setTimeout(() => {
        isDue = false;
        nudge.draw?.();
      }, nudgeAfterMs);
    },
  };
  return nudge;
}

type Nudged = { nudge: ReturnType<typeof createNudge> };

/** Beside the screen: drawn around it, it would be one more change to try. */
function Nothing({ nudge }: Nudged) {
  const [, draw] = useReducer((times: number) => times + 1, 0);
  useEffect(() => {
    nudge.draw = draw;
    return () => {
      nudge.draw = undefined;
    };
  }, [nudge]);
  return null;
}

type FreezeProps = PropsWithChildren<{ isFrozen: boolean }>;

function Gate({ isFrozen, nudge, children }: FreezeProps & Nudged) {
  if (!isFrozen) return children;
  nudge.soon();
  throw never;
}

/** While frozen, its children keep their state, but are hidden and not drawn anew; their layout effects end. */
export function Freeze(props: FreezeProps) {
  const [nudge] = useState(createNudge);
  return (
    <>
      <Nothing nudge={nudge} />
      <Suspense>
        <Gate {...props} nudge={nudge} />
      </Suspense>
    </>
  );
}
