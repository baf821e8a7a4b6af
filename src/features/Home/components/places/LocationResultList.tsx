/*
 * Lists found places and adds a notice when there is nothing beyond the traveller's own position.
 * `every` is also true for an empty list, so the notice appears with or without that row. Keys
 * join position and id, so two results with the same id stay apart.
 */
import { FlatList, StyleSheet } from 'react-native';
import { NoDataAvailable, spacing } from '@/designSystem';
import type { Location } from '@/features/RoutePlanner/records';
import { isCurrentLocation } from '@/features/RoutePlanner/rules/places';
import { translate } from '@/i18n/translate';
import { PlaceRow, type SelectPlace } from './PlaceRow';

type LocationResultListProps = { locations: readonly Location[]; onSelect: SelectPlace };

/** What a search by name has found. */
export const LocationResultList = ({ locations, onSelect }: LocationResultListProps) => (
  <FlatList
    data={locations}
    keyExtractor={({ id }, position) => `${position} ${id}`}
    renderItem={({ item }) => <PlaceRow place={item} onSelect={onSelect} />}
    ListFooterComponent={
      locations.every(isCurrentLocation) ? (
        <NoDataAvailable text={translate('locations.noDataAvailable')} />
      ) : undefined
    }
    ListFooterComponentStyle={styles.nothingFound}
    initialNumToRender={25}
    keyboardShouldPersistTaps="always"
  />
);

/**
 * Sets the notice apart from the position row that may stand above it.
 */
const styles = StyleSheet.create({ nothingFound: { marginTop: spacing['spacing-08'] } });
