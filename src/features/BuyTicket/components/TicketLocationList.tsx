/*
 * Lists the stations found as rows that can be chosen, or says that there are none. The results
 * are passed on for announcement in both cases.
 */
import { FlatList } from 'react-native';
import { ErrorScreen } from '@/designSystem';
import { LocationListItem } from '@/designSystem/places/LocationListItem';
import { useListEnd } from '@/designSystem/places/useListEnd';
import type { TicketingLocation } from '@/features/Sales/records/products';
import { getIconNameLocationItem } from '@/features/Sales/rules/locationSearch';
import { translate } from '@/i18n/translate';
import { useResultsAnnouncement } from '@/services/accessibility';

type Props = { locations: readonly TicketingLocation[]; onSelect: (location: TicketingLocation) => void };

/** The stations that a search has found. */
export function TicketLocationList({ locations, onSelect }: Props) {
  // Both hooks stand before the early return: React needs the same hooks at each render, and the
  // list may become empty between two of them.
  useResultsAnnouncement(locations);
  // Spread last into the list, so its props win over those set before it.
  const listEnd = useListEnd();
  if (locations.length === 0) return <ErrorScreen message={translate('tickets.noLocationsFound')} />;
  return (
    <FlatList
      data={locations}
      keyExtractor={({ id, extId, name }) => [id, extId, name].join()}
      renderItem={({ item }) => (
        <LocationListItem
          title={item.name}
          iconName={getIconNameLocationItem(item)}
          onSelect={() => onSelect(item)}
        />
      )}
      initialNumToRender={25}
      keyboardShouldPersistTaps="handled"
      {...listEnd}
    />
  );
}
