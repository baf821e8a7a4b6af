// A view's style in a browser's words.
import type { Props } from '../views';

export type Rules = Record<string, string | number | undefined>;

export const css = (rules: Rules) =>
  Object.entries(rules)
    .filter(([, value]) => value !== undefined)
    .map(([name, value]) => `${name}:${value}`)
    .join(';');

export const asHtml = (text: string) => text.replace(/[&<>"]/g, (sign) => `&#${sign.charCodeAt(0)};`);

export const length = (value: unknown) =>
  typeof value === 'number' ? `${value}px` : (value as string | undefined);

/** A phone is told colours as one number. */
export function colour(value: unknown): string | undefined {
  if (typeof value !== 'number') return value as string | undefined;
  const [alpha, red, green, blue] = [24, 16, 8, 0].map((bits) => (value >>> bits) & 255);
  return `rgba(${red},${green},${blue},${Number(alpha) / 255})`;
}

export const sides = ['Top', 'Right', 'Bottom', 'Left'];

/** The most exact of the properties that may give a side its value. */
export const ofSide = (props: Props, side: string, name: (which: string) => string) =>
  props[name(side)] ?? props[name(/Top|Bottom/.test(side) ? 'Vertical' : 'Horizontal')] ?? props[name('')];

export function roundCorners(props: Props): Rules {
  const rules: Rules = { 'border-radius': length(props.borderRadius) };
  for (const [up, across] of ['Top', 'Bottom'].flatMap((one) => [
    [one, 'Left'],
    [one, 'Right'],
  ])) {
    const radius = props[`border${up}${across}Radius`];
    if (radius !== undefined) rules[`border-${up}-${across}-radius`.toLowerCase()] = length(radius);
  }
  return rules;
}

/** Below the content, which a phone places from the view's outer edge. */
export function drawBorder(props: Props): string {
  const borders: Rules = {};
  for (const side of sides) {
    const width = ofSide(props, side, (which) => `border${which}Width`);
    const drawn = colour(ofSide(props, side, (which) => `border${which}Color`)) ?? 'black';
    if (width)
      borders[`border-${side.toLowerCase()}`] = `${width}px ${props.borderStyle ?? 'solid'} ${drawn}`;
  }
  if (Object.keys(borders).length === 0) return '';
  return `<div style="position:absolute;inset:0;${css({ ...borders, ...roundCorners(props) })}"></div>`;
}

/** React Native gives each move as an object with one entry. */
export const moves = (transform: unknown) =>
  (Array.isArray(transform) ? transform : [])
    .flatMap((move: object) => Object.entries(move))
    .map(([name, value]) => {
      if (name === 'matrix') return `matrix3d(${value})`;
      return `${name}(${name.startsWith('translate') ? length(value) : value})`;
    })
    .join(' ') || undefined;
