type Props = Record<string, unknown>;

/**
 * Of the props of each view, text and field, the web renderer picks those that it knows, and it knows no hints.
 * metro.config.js gives it this picker instead, so that every hint becomes its element's description.
 */
// biome-ignore lint/style/noDefaultExport: the renderer imports it so
export default function pickProps(props: Props, known: Record<string, boolean>): Props {
  const picked: Props = {};
  for (const name in props) if (known[name]) picked[name] = props[name];

  // A touchable picks for its child, which then picks again.
  const hint = props.accessibilityHint || props['aria-description'];
  if (hint) picked['aria-description'] = hint;
  // Phones know no levels, and a heading without one counts as a page's second.
  if (props.role === 'heading' || props.accessibilityRole === 'header') picked['aria-level'] ??= 1;
  // A field that is drawn under a closing dialog can't take the focus yet; useScreenFocus finds it by this mark.
  if (props.autoFocus) picked['data-autofocus'] = true;
  return picked;
}
