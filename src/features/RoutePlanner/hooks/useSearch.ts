import type { ScreenNavigation } from '@/navigation/screenNavigation';
import type { SearchEnd } from '../records';
import { RoutePlannerNavigationActions } from './navigation';

/** Opens the place search for one end of the journey. */
export const useSearch =
  (navigation: ScreenNavigation) => (type: SearchEnd, params?: { closeOnSelect: boolean }) =>
    RoutePlannerNavigationActions.navigateToLocationSearch(navigation, { type, loadData: true, ...params });

export const useTravelOptions = (navigation: ScreenNavigation) => () =>
  RoutePlannerNavigationActions.navigateToTravelOptions(navigation);
