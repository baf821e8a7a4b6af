/*
 * Feeds the table's line an end point that moves by itself, with the pointer riding on it.
 */
import type { Point } from '../../records';
import { TouchTableArc } from '../touchTable/TouchTableArc';
import { TutorialPointer } from './TutorialPointer';
import { type Rhythm, useToAndFro } from './useToAndFro';

/**
 * One round lasts about 5.2 seconds. Kept outside the component, because a new object at each draw
 * would restart the animation.
 */
const rhythm: Rhythm = { there: { duration: 2000, rest: 1000 }, back: { duration: 2000 / 3, rest: 1500 } };

type Props = { startDotPosition: Point; endDotPosition: Point; strokeLineWidth?: number };

/** A hand that drags from one tile to another, over and over. */
export const TouchTableTutorialArc = (props: Props) => (
  <TouchTableArc
    {...props}
    endDotPosition={useToAndFro(props.startDotPosition, props.endDotPosition, rhythm)}
  >
    <TutorialPointer size={60} />
  </TouchTableArc>
);
