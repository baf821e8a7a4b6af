/** Stands where a component is asked for and no icon is to be drawn. */
export const IconPreviewStub = (_: object) => null;
