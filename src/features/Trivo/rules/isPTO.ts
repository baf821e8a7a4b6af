import { PTO_CONSTANT } from '@/config/operator';

const partnerProducts: readonly string[] = Object.values(PTO_CONSTANT);

/** Whether a product is one of the partner operators'. */
export const isPTO = (productId: string | null | undefined): boolean =>
  partnerProducts.includes(productId ?? '');
