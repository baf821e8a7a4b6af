/** Properties of a page that is out of sight: screen readers pass over it. */
export const outOfReach = (isOutOfSight: boolean) =>
  ({
    // Otherwise phones leave out the view of the page in sight, and move all that it holds at each change.
    collapsable: false,
    accessibilityElementsHidden: isOutOfSight,
    importantForAccessibility: isOutOfSight ? 'no-hide-descendants' : 'auto',
  }) as const;
