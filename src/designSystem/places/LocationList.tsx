import { FlatList } from 'react-native';
import { LocationListItem, type LocationListItemProps } from './LocationListItem';

type Place = { id: string; extId?: string; name: string };

type LocationListProps<SomePlace extends Place> = {
  locations: readonly SomePlace[];
  onLocationSelect: (place: SomePlace) => void;
  /** The chosen place's `id` or `extId`. */
  selectedLocationId?: string;
  /** How the feature that the places come from shows and speaks of one. */
  describe: (place: SomePlace) => Pick<LocationListItemProps, 'iconName' | 'subTitle' | 'accessibilityLabel'>;
};

export const LocationList = <SomePlace extends Place>({
  locations,
  onLocationSelect,
  selectedLocationId,
  describe,
}: LocationListProps<SomePlace>) => (
  <FlatList
    data={locations}
    keyExtractor={({ id, name }) => id + name}
    renderItem={({ item }) => (
      <LocationListItem
        title={item.name}
        {...describe(item)}
        isSelected={selectedLocationId !== undefined && [item.id, item.extId].includes(selectedLocationId)}
        onSelect={() => onLocationSelect(item)}
      />
    )}
    initialNumToRender={25}
    keyboardShouldPersistTaps="always"
    contentContainerStyle={{ paddingBottom: 50 }}
    scrollIndicatorInsets={{ right: 1 }}
  />
);
