import { inItsLanguage, type Offer } from '../sales/offer';
import { writeProduct } from '../sales/product';

const writeZone = (zone?: number) => zone && { id: zone, label: `Zone ${zone}` };

/** What its passes and days have that others lack. */
export const writeSubscription = ({ product, subscription }: Offer) =>
  subscription && {
    isTrivo: true,
    product: null,
    trivoProduct: inItsLanguage((language) => ({
      ...writeProduct(product, language),
      icon: subscription.icon,
    })),
    label: inItsLanguage((language) => product.texts.name[language]),
    journey: subscription.journey,
    fromTecZone: writeZone(subscription.zones?.[0]),
    toTecZone: writeZone(subscription.zones?.[1]),
  };
