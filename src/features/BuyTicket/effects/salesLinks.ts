import { Links as website } from '@/features/MyOrvel/effects/links/website';

/** The pages of the website that a purchase refers to. */
export const Links = {
  onPressSalesLink: website.openSalesConditions,
  openMoreInfo: website.openMoreInfoLink,
};
