import { useEffect, useEffectEvent } from 'react';
import { hasTicketing } from '@/config/featuresOfThisRun';
import { PurchasesRoutes } from '@/navigation/routeNames';
import type { ScreenNavigation } from '@/navigation/screenNavigation';
import { links } from '@/platform/links';
import { takeLaunchingLink } from '@/services/launchingLink';
import { debugLog } from '@/utils/debugLog';

const tripLink = /^velmoramobileapp:\/*routeplanner\/trip\/[^/?#]+\/?($|[?#])/;

/** A link to a trip on this one scheme starts a purchase. Every other link is the link router's. */
export function useTripLink({ navigate }: ScreenNavigation): void {
  const startPurchase = useEffectEvent(() => navigate(PurchasesRoutes.NewPurchase, {}));

  useEffect(() => {
    const follow = async (link: string | Promise<string | null>) => {
      try {
        const url = await link;
        if (url && hasTicketing() && tripLink.test(url) && (await links.canOpen(url))) startPurchase();
      } catch (failure) {
        debugLog.warn('A link to a trip could not be opened.', failure);
      }
    };
    follow(takeLaunchingLink('home'));
    return links.onLink(follow);
  }, []);
}
