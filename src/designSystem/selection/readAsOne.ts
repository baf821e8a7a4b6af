import type { AccessibilityProps, ViewProps } from 'react-native';
import { isIos, isWeb } from '@/platform/device';
import { place } from '@/platform/screenReader/place';

/** What a screen reader can do with an element. One named "activate" is its double tap. */
export type NamedAction = { name: string; label?: string; act: () => void };

type Spoken = AccessibilityProps & { accessibilityLabel: string };

/**
 * Makes an element one stop for a phone's screen reader, with named actions in place of its controls. Browsers
 * have no such actions: there it is a group, whose texts and controls speak for themselves.
 */
export function readAsOne(spoken: Spoken, actions: readonly NamedAction[]): ViewProps {
  // What has a role of its own is a text or a link there, and a name would only say it twice.
  if (isWeb)
    return spoken.accessibilityRole ? {} : { role: 'group', 'aria-label': spoken.accessibilityLabel };
  const doubleTap = actions.find(({ name }) => name === 'activate');
  // An iPhone would list it among the actions, by that English name, and touch the middle of the element instead.
  const listed = isIos ? actions.filter((action) => action !== doubleTap) : actions;
  return {
    accessible: true,
    ...spoken,
    onAccessibilityTap: doubleTap?.act,
    accessibilityActions: listed.map(({ name, label }) => ({ name, label })),
    onAccessibilityAction: ({ nativeEvent, currentTarget }) => {
      // As a press does: a panel that the action opens leads back here.
      if (typeof currentTarget === 'object') place.note(currentTarget);
      actions.find(({ name }) => name === nativeEvent.actionName)?.act();
    },
  };
}

/** For what an element holds that is read as one: a phone's screen reader passes it over. */
export const partOfOne: ViewProps = isWeb
  ? {}
  : { importantForAccessibility: 'no-hide-descendants', accessibilityElementsHidden: true };
