/** Properties of a page that is out of sight: screen readers pass over it. */
export const outOfReach = (isOutOfSight: boolean) =>
  ({
    accessibilityElementsHidden: isOutOfSight,
    importantForAccessibility: isOutOfSight ? 'no-hide-descendants' : 'auto',
  }) as const;
