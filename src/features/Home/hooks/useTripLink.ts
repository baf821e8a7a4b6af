import { useEffect, useEffectEvent } from 'react';
import { initTicketPurchase } from '@/features/BuyTicket/state/actions';
import { canBuyTickets } from '@/features/MyOrvel/state/profile/selectors';
import { PurchasesRoutes, RoutePlannerRoutes } from '@/navigation/routeNames';
import type { ScreenNavigation } from '@/navigation/screenNavigation';
import { isRouteOpen } from '@/navigation/selectors';
import { links } from '@/platform/links';
import { takeLaunchingLink } from '@/services/launchingLink';
import { useAppSelector, useAppStore } from '@/store/hooks';
import { debugLog } from '@/utils/debugLog';

const tripLink = /^velmoramobileapp:\/*routeplanner\/trip\/[^/?#]+\/?($|[?#])/;

/** A link to a trip on this one scheme starts a purchase. Every other link is the link router's. */
export function useTripLink({ navigate }: ScreenNavigation): void {
  const { dispatch, getState } = useAppStore();
  // Home is drawn already while the start screen has yet to decide whether the app may run at all.
  const hasStarted = useAppSelector((state) => isRouteOpen(state, RoutePlannerRoutes.Home));
  const startPurchase = useEffectEvent(() => {
    if (!canBuyTickets(getState())) return;
    // The basket of the purchase before is still there, and may be paid.
    if (!isRouteOpen(getState(), PurchasesRoutes.NewPurchase)) dispatch(initTicketPurchase({}));
    navigate(PurchasesRoutes.NewPurchase, {});
  });

  useEffect(() => {
    if (!hasStarted) return undefined;
    const follow = async (link: string | Promise<string | null>) => {
      try {
        const url = await link;
        if (url && tripLink.test(url) && (await links.canOpen(url))) startPurchase();
      } catch (failure) {
        debugLog.warn('A link to a trip could not be opened.', failure);
      }
    };
    follow(takeLaunchingLink('home'));
    return links.onLink(follow);
  }, [hasStarted]);
}
