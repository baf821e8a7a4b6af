/** Whether a product belongs to the zone subscription. */
export const isTrivo = (productId: string | null | undefined): boolean =>
  productId?.includes('TRIVO') ?? false;
