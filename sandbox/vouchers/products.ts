import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { stations } from '../network/stations';
import type { Duration } from '../sales/days';
import type { Route } from '../sales/offer';
import type { Language, Product } from '../sales/product';
import { productTexts } from './texts/products';

/** What a zone-subscription voucher can be used for: the subscription itself, or a partner's product. */
export type VoucherProduct = Product & {
  lasts: Duration;
  icon: string;
  /** For the whole time, in second class where there are two. */
  cents: number;
  /** What first class costs more. */
  firstClassCents?: number;
  isOfPartner?: boolean;
  /** It holds between two of the partner's stops. */
  needsStops?: boolean;
  /** In whole years. */
  ages?: { from: number; to: number };
};

/** To work and back: for that the subscription holds. */
export const journey: Route = { from: stations.Quelmar, to: stations['Oskavell-Noord'] };

const icon = (name: string) => readFileSync(join(__dirname, `icons/${name}.png`), 'base64');
const [zones, bus, tram] = [icon('zones'), icon('bus'), icon('tram')];

const month = { value: 1, unit: 'MONTH' } as const;

type Row = Partial<VoucherProduct> & Pick<VoucherProduct, 'cents' | 'icon'>;

const product = (id: keyof typeof productTexts, row: Row): VoucherProduct => ({
  id,
  type: 'PASS',
  texts: productTexts[id],
  priority: 0,
  lasts: month,
  hasFixedTraveler: true,
  ...row,
});

const subscription = (id: keyof typeof productTexts, row: Omit<Row, 'icon'>) =>
  product(id, { icon: zones, hasFixedJourney: true, ...row });

const ofPartner = (id: keyof typeof productTexts, row: Row) => product(id, { isOfPartner: true, ...row });

/** The app knows the partners' products by these ids, and the subscription by a part of its own. */
export const voucherProducts = {
  flex: subscription('TRIVO-FLEX', { cents: 8600, firstClassCents: 3400, rides: 8 }),
  year: subscription('TRIVO-YEAR', { cents: 142000, lasts: { value: 12, unit: 'MONTH' } }),
  next: ofPartner('NEXT', { cents: 3900, icon: bus, needsStops: true }),
  horizon: ofPartner('HORIZON', { cents: 5200, icon: bus }),
  express: ofPartner('EXPRESS', { cents: 7400, icon: bus }),
  young: ofPartner('BUZZYPAZZ', { cents: 2600, icon: bus, ages: { from: 6, to: 24 } }),
  everybody: ofPartner('OMNIPAS', { cents: 6100, icon: bus }),
  city: ofPartner('CITYNET', { cents: 4400, icon: tram }),
  capital: ofPartner('MIVB/STIB', { cents: 4900, icon: tram }),
};

export const writeOfferedProduct = (offered: VoucherProduct, language: Language) => ({
  id: offered.id,
  name: offered.texts.name[language],
  description: offered.texts.description?.[language],
  type: offered.type,
  icon: offered.icon,
  moreInfoURL: `https://www.orvel.example/${language}/vouchers/${encodeURIComponent(offered.id)}`,
  isKolvoNeeded: offered.isOfPartner ?? false,
  trivoProductType: offered.isOfPartner ? 'PARTNER' : 'SUBSCRIPTION',
  ageLimitation: offered.ages,
  needsDepartureAndArrival: offered.needsStops ?? false,
});
