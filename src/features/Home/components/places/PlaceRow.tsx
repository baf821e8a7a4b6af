/*
 * Turns a place into a list item by deriving its name, subtitle, icon and spoken values, and
 * returns the whole place to the caller when it is chosen.
 */
import { StyleSheet } from 'react-native';
import { spacing } from '@/designSystem';
import { LocationListItem } from '@/designSystem/places/LocationListItem';
import type { Location } from '@/features/RoutePlanner/records';
import {
  getIconNameLocationItem,
  getLocationName,
  getSubTitleLocationItem,
  isCurrentLocation,
} from '@/features/RoutePlanner/rules/places';
import { generateLocationItemAccessibilityValues } from '@/features/RoutePlanner/rules/spoken/place';
import { useAppSelector } from '@/store/hooks';
import { isFetchingCurrentLocation } from '../../state/currentLocation/selectors';

export type SelectPlace = (place: Location) => void;

/** A place to choose. The traveller's own position shows that it is being looked for, which can take a while. */
export function PlaceRow({ place, onSelect }: { place: Location; onSelect: SelectPlace }) {
  // Decides both the extra space above the row and whether it may show the activity indicator.
  const isPosition = isCurrentLocation(place);
  // For an ordinary place the selector gives false whatever the store holds, so only the position
  // row renders again when the search for the position starts or ends.
  const isWaiting = useAppSelector((state) => isPosition && isFetchingCurrentLocation(state));
  return (
    <LocationListItem
      title={getLocationName(place)}
      subTitle={getSubTitleLocationItem(place)}
      iconName={getIconNameLocationItem(place)}
      containerStyle={isPosition && styles.position}
      showActivityIndicator={isWaiting}
      onSelect={() => onSelect(place)}
      {...generateLocationItemAccessibilityValues(place)}
    />
  );
}

const styles = StyleSheet.create({ position: { marginTop: spacing['spacing-05'] } });
