/*
 * Joins the saved places in the store to the actions behind the tiles: planning, adding, editing
 * and deleting. Both ways of planning share one function, which prepares the planner's state, logs
 * the event and then opens the planner. Adding and editing share another, which opens the same
 * screen with or without a favourite. Nothing is kept here; the list is read from the store.
 */
import { alert } from '@/designSystem/overlays/alert';
import { RoutePlannerNavigationActions } from '@/features/RoutePlanner/hooks/navigation';
import type { Location } from '@/features/RoutePlanner/records';
import {
  resetRoutePlannerConfig,
  setRoutePlannerLocations,
} from '@/features/RoutePlanner/state/routeplanner/actions';
import { translate } from '@/i18n/translate';
import { RoutePlannerRoutes } from '@/navigation/routeNames';
import type { ScreenNavigation } from '@/navigation/screenNavigation';
import { eventTracking } from '@/services/analytics/analytics';
import { Events, type EventTag } from '@/services/analytics/events';
import { HapticEvents, triggerHaptic } from '@/services/haptics';
import { getLocationStatus } from '@/store/app/selectors';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import type { SavedLocation } from '../records';
import { getCurrentLocationModel } from '../rules/currentLocation';
import { getTouchTableTileViewModel, MAX_AMOUNT_FAVORITES } from '../rules/tiles';
import { getCurrentLocation } from '../state/currentLocation/actions';
import { deleteFavourites } from '../state/locations/actions';
import { getFavorites } from '../state/locations/selectors';

/** The tiles of the home screen, and everything that the traveller can do with them. */
export function useShortcuts(navigation: ScreenNavigation) {
  const dispatch = useAppDispatch();
  const items = useAppSelector(getFavorites);
  const isLocationGranted = useAppSelector(getLocationStatus) === 'granted';

  /** Without a departure the planner opens and waits for one. */
  const plan = (departure: Location | null, destination: Location, event: EventTag) => {
    // The reset precedes the locations, so that they land in a fresh configuration. Both are in
    // the store before the planner opens.
    dispatch(resetRoutePlannerConfig({ now: Date.now() }));
    dispatch(setRoutePlannerLocations(departure, destination));
    eventTracking(event);
    // Data is loaded at once only when a departure is known; with null the planner has nothing to
    // search for yet.
    RoutePlannerNavigationActions.navigateToRoutePlanner(navigation, { loadData: departure !== null });
  };

  // Called without a favourite it sends empty parameters, which is how a new one is added.
  const navigateToSetFavoriteLocation = (favorite?: SavedLocation) => {
    triggerHaptic(HapticEvents.HS_ADD_SHORTCUT);
    navigation.navigate(RoutePlannerRoutes.SetFavoriteLocation, favorite ? { favorite } : {});
  };

  return {
    items,
    openRoutePlannerOnTilePress: (destination: Location) => {
      // The position is requested but not awaited: the planner opens right away with the model for
      // the current location as its departure. Without permission nothing is requested and the
      // departure is null.
      if (isLocationGranted) dispatch(getCurrentLocation());
      plan(isLocationGranted ? getCurrentLocationModel() : null, destination, Events.TouchtableClick);
    },
    onPlanBetween: (departure: Location, destination: Location) =>
      plan(departure, destination, Events.TouchtableSwipe),
    onAdd: () => {
      // The limit itself is already full: one below it still opens the screen, while reaching it
      // brings the alert.
      if (items.length < MAX_AMOUNT_FAVORITES) return navigateToSetFavoriteLocation();
      alert(
        translate('home.addFavoriteAlertTitle'),
        translate('home.addFavoriteAlertDescription', { maxAmountFavorites: MAX_AMOUNT_FAVORITES }),
      );
    },
    // Sends a copy whose name is the title shown on the tile, so the screen starts from the words
    // that the traveller saw. The saved tile is not changed.
    navigateToSetFavoriteLocation: (tile: SavedLocation) =>
      navigateToSetFavoriteLocation({ ...tile, name: getTouchTableTileViewModel(tile).title }),
    deleteFavorites: (tile: SavedLocation) => dispatch(deleteFavourites(tile)),
  };
}
