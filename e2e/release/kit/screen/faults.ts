// What a phone's layout spoils: texts that fall flat, lie on each other or hang below the screen.
import { type Box, isHidden, isPicture, isScroller, isText, textOf, type View } from '../views';

type Content = { view: View; box: Box };
type BoxOf = (view: View) => Box;

/** The least that two texts share before they count as lying on each other, in points. */
const least = { width: 12, height: 5 };

const overlap = (start: number, length: number, otherStart: number, otherLength: number) =>
  Math.min(start + length, otherStart + otherLength) - Math.max(start, otherStart);

const across = (one: Box, other: Box) => overlap(one.x, one.width, other.x, other.width);
const down = (one: Box, other: Box) => overlap(one.y, one.height, other.y, other.height);

const nameOf = (view: View) => `"${textOf(view).trim().slice(0, 40)}"`;

/** Views that were moved out of the flow lie where they were put. */
const isInFlow = ({ props }: View) => props.position !== 'absolute' && !props.transform;

export function findLayoutFaults(roots: View[], boxOf: BoxOf, screenHeight: number): string[] {
  const faults = new Set<string>();

  const compare = (texts: Content[], others: Content[]) => {
    for (const one of texts) {
      for (const other of others) {
        if (across(one.box, other.box) > least.width && down(one.box, other.box) > least.height) {
          faults.add(`${nameOf(one.view)} and ${nameOf(other.view)} lie on each other`);
        }
      }
    }
  };

  /** Answers what the view holds: texts and pictures. */
  const look = (view: View, canScroll: boolean): Content[] => {
    const box = boxOf(view);
    if (isHidden(view)) return [];
    if (isPicture(view)) return [{ view, box }];
    if (isText(view)) {
      const isBelow = !canScroll && box.y + box.height > screenHeight + 2;
      if (isBelow && textOf(view).trim()) faults.add(`${nameOf(view)} hangs below the screen`);
      return [{ view, box }];
    }

    const parts = view.children.map((child) => ({
      child,
      content: look(child, canScroll || isScroller(view)),
    }));
    const content = parts.flatMap((part) => part.content);
    const inSight = isScroller(view)
      ? content.filter((one) => across(one.box, box) > 0 && down(one.box, box) > 0)
      : content;

    const isFlat = (box.height < 1 && view.props.height !== 0) || (box.width < 1 && view.props.width !== 0);
    if (Number(view.props.flex) > 0 && isFlat && inSight.length > 0) {
      faults.add(`What holds ${nameOf(view)} is flat`);
    }

    const inFlow = parts
      .filter(({ child }) => isInFlow(child))
      .map((part) => part.content.filter((one) => isText(one.view)));
    for (const [index, texts] of inFlow.entries()) compare(texts, inFlow[index + 1] ?? []);
    return view.props.position === 'absolute' ? [] : inSight;
  };

  for (const root of roots) look(root, false);
  return [...faults];
}
