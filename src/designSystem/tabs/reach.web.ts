/** Neither the tab key nor a screen reader gets into a page that is out of sight. */
export const outOfReach = (isOutOfSight: boolean) => ({
  ref: (page: unknown) => {
    if (page instanceof HTMLElement) page.inert = isOutOfSight;
  },
});
