/*
 * Turns an offer's zones and subscription into the fields that answers about passes and orders
 * share.
 */
import { inItsLanguage, type Offer } from '../sales/offer';
import { writeProduct } from '../sales/product';

/**
 * Zones count from 1, so only a missing one is falsy here, and it stays undefined.
 */
const writeZone = (zone?: number) => zone && { id: zone, label: `Zone ${zone}` };

export const writeZones = (zones: readonly number[] = []) => ({
  fromTecZone: writeZone(zones[0]),
  toTecZone: writeZone(zones[1]),
});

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
    ...writeZones(subscription.zones),
  };
