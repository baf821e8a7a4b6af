import { isPTO } from '@/features/Trivo/rules/isPTO';
import type { BoughtProduct, Receivable } from '../records';

export const getBoughtProduct = ({ product, trivoProduct }: Receivable): BoughtProduct | undefined =>
  product ?? trivoProduct;

export const isPartnerProduct = (receivable: Receivable): boolean => isPTO(getBoughtProduct(receivable)?.id);
