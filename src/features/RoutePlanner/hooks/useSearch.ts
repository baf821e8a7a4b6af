import type { Params } from '@/navigation/router';
import type { ScreenNavigation } from '@/navigation/screenNavigation';
import type { SearchEnd } from '../records';
import { RoutePlannerNavigationActions } from './navigation';

/** Opens the place search for one end of the journey. */
export const useSearch = (navigation: ScreenNavigation) => (type: SearchEnd, params?: Params) =>
  RoutePlannerNavigationActions.navigateToLocationSearch(navigation, { type, loadData: true, ...params });

export const useTravelOptions = (navigation: ScreenNavigation) => () =>
  RoutePlannerNavigationActions.navigateToTravelOptions(navigation);
