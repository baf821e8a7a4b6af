import type { BasketItemGroup, ProductType } from '@/features/Sales/records/products';
import { isCarPark } from './quotes';

/** A car park's ticket names no passenger. */
export const isSingleStalloBasket = (lines: readonly BasketItemGroup[]) =>
  lines.length === 1 && lines.every(({ basketItem }) => isCarPark(basketItem.quote));

const sections: readonly (ProductType | undefined)[] = ['STANDARD_TICKET', 'PASS', 'STALLO_TICKET'];

/** Tickets, passes, car parks, and then whatever else is charged. Each section keeps its order. */
export function inSections(lines: readonly BasketItemGroup[]) {
  const typeOf = ({ basketItem }: BasketItemGroup) => basketItem.quote.product.type;
  return [
    ...sections.flatMap((type) => lines.filter((line) => typeOf(line) === type)),
    ...lines.filter((line) => !sections.includes(typeOf(line))),
  ];
}

/** Only the first letter changes. */
export const camelCase = (text: string) => text.charAt(0).toUpperCase() + text.slice(1);
