import type { Translated } from '../planner/messageTexts';
import type { Duration } from './days';
import type { Tag } from './tags';

export type Language = keyof Translated;

export type TravelClass = 'SECOND' | 'FIRST' | 'CLASS_UPGRADE' | 'NONE';

export type ProductTexts = { name: Translated; description?: Translated; longDescription?: Translated };

export type Product = {
  id: string;
  type: 'STANDARD_TICKET' | 'PASS' | 'PASS_TICKET' | 'STALLO_TICKET';
  texts: ProductTexts;
  tags?: readonly Tag[];
  /** Highest first. */
  priority: number;
  /** Whether everybody's selection holds it. */
  isSelected?: boolean;
  /** Whom it is meant for. Anybody may buy it: the guard checks the age. */
  ageRange?: { min?: number; max?: number };
  /** The airport supplement is in its price, on a route that needs it, or is the product itself. */
  supplement?: 'included' | 'itself';
  /** Only there and back within one weekend. */
  isWeekendProduct?: boolean;
  /** How long a pass lasts. */
  lasts?: Duration;
  /** The rides of a pass; one without them is unlimited. */
  rides?: number;
  hasFixedTraveler?: boolean;
  /** A pass for one route; each of its rides goes there and back. */
  hasFixedJourney?: boolean;
};

const behaviorOf = ({ lasts, isWeekendProduct }: Product) => {
  if (isWeekendProduct) return 'ON_DATE_RANGE_WITH_SELECTABLE_RETURNDATE';
  return lasts ? 'ON_DATE_RANGE' : 'ON_DATE';
};

export const writeProduct = (product: Product, language: Language) => ({
  id: product.id,
  type: product.type,
  name: product.texts.name[language],
  description: product.texts.description?.[language],
  longDescription: product.texts.longDescription?.[language],
  moreInfoURL:
    product.texts.longDescription && `https://www.orvel.example/${language}/products/${product.id}`,
  defaultPriority: product.priority,
  productValidityBehavior: behaviorOf(product),
  validDurations: product.lasts && [product.lasts],
  isPellarAllowance: product.supplement === 'itself',
  isWeekendProduct: product.isWeekendProduct ?? false,
  ageRange: product.ageRange,
  maxConsumptions: product.rides,
  hasUnlimitedConsumptions: product.type === 'PASS' && !product.rides,
  hasFixedTraveler: product.hasFixedTraveler ?? false,
  trajectType: product.hasFixedJourney ? 'TRAJECT' : 'FROMTO',
  isSalable: true,
});
