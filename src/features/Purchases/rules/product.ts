import type { BoughtProduct, Receivable } from '@/features/Sales/records/orders';
import { isPTO } from '@/features/Trivo/rules/isPTO';

export const getBoughtProduct = ({ product, trivoProduct }: Receivable): BoughtProduct | undefined =>
  product ?? trivoProduct;

export const isPartnerProduct = (receivable: Receivable): boolean => isPTO(getBoughtProduct(receivable)?.id);
