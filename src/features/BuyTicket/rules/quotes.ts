import type {
  ItineraryType,
  OtherProductQuote,
  ProductTab,
  ProductType,
  Quote,
  TravelClass,
} from '@/features/Sales/records/products';
import { type Instant, readDate } from '@/utils/dates/date';
import { byText } from '@/utils/text';

/** The products that are the same in both classes. */
export const noClassRelatedIds: readonly string[] = [
  '700',
  '800',
  '823',
  '824',
  '089',
  '832',
  '502',
  '503',
  '504',
  'PAV',
  '89',
];

export const isCarPark = ({ product }: OtherProductQuote) => product.type === 'STALLO_TICKET';

export const byProductName = byText<OtherProductQuote>(({ product }) => product.name);

/** `today` is the day's first moment. */
export const isForPastDay = ({ travelDate }: Quote, today: Instant) =>
  travelDate !== undefined && readDate(travelDate).isBefore(today);

/** An upgrade counts as first class, and whatever is asked but "FIRST" as second. */
export const filterByTravelClass = ({ travelClass }: Pick<Quote, 'travelClass'>, asked: TravelClass) =>
  asked === 'FIRST' ? travelClass === 'FIRST' || travelClass === 'CLASS_UPGRADE' : travelClass === 'SECOND';

/** Exactly that class: an upgrade is not among the first. */
export const filterQuotesByClass = (quotes: readonly Quote[], travelClass: TravelClass) =>
  quotes.filter((quote) => quote.travelClass === travelClass);

export const findQuoteOfProduct = (quotes: readonly Quote[], productId: string) =>
  quotes.find(({ product }) => product.id === productId);

const productTypeByTab: Record<ProductTab, ProductType> = {
  TICKETS: 'STANDARD_TICKET',
  PASSES: 'PASS',
  OTHERS: 'OTHERS',
};

/** What a tab lists, highest priority first. The itinerary was settled when the quotes were asked for. */
export const filterQuotesByFilters = (
  quotes: readonly Quote[],
  travelClass: TravelClass,
  _itinerary: ItineraryType,
  tab: ProductTab,
) =>
  quotes
    .filter(({ product: { type } }) => type !== undefined && type === productTypeByTab[tab])
    .filter((quote) => filterByTravelClass(quote, travelClass))
    .sort((one, other) => other.priority - one.priority);

export const checkPassesAvailableInQuotes = (
  quotes: readonly Quote[] | null | undefined,
  travelClass: TravelClass,
  itinerary: ItineraryType,
) => filterQuotesByFilters(quotes ?? [], travelClass, itinerary, 'PASSES').length > 0;

type ProductFilterOption = 'CLASS' | 'DATES' | 'ITINERARY';

/** What the summary above a tab's list names. */
export const getProductFilterOptions = (tab: ProductTab): ProductFilterOption[] =>
  tab === 'PASSES' ? ['CLASS', 'DATES'] : ['CLASS', 'DATES', 'ITINERARY'];
