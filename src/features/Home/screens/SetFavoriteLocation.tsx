import { useEffect, useState } from 'react';
import { DialogInput } from '@/designSystem';
import { Page } from '@/designSystem/headers/Page';
import type { Location } from '@/features/RoutePlanner/records';
import { translate } from '@/i18n/translate';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { eventTracking } from '@/services/analytics/analytics';
import { Events } from '@/services/analytics/events';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { randomId } from '@/utils/randomId';
import { DefaultLocationList } from '../components/places/DefaultLocationList';
import { SearchPanel } from '../components/places/SearchPanel';
import type { SavedLocation } from '../records';
import { resetSearchResults, setFavoriteLocation } from '../state/locations/actions';
import { getFavorites } from '../state/locations/selectors';

declare module '@/navigation/routes' {
  interface RouteParams {
    /** Without a tile to change, a new one is added. */
    SetFavoriteLocation: { favorite?: SavedLocation };
  }
}

/** Chooses the place of a tile, and then its name. */
export function SetFavoriteLocation({ navigation }: ScreenProps<'SetFavoriteLocation'>) {
  const dispatch = useAppDispatch();
  const favorites = useAppSelector(getFavorites);
  const favorite = navigation.getParam('favorite');
  const [place, setPlace] = useState<Location>();
  const [name, setName] = useState(favorite?.name ?? '');

  useEffect(() => {
    dispatch(resetSearchResults());
  }, [dispatch]);

  const askForName = (chosen: Location) => {
    setName(name || (chosen.name ?? ''));
    setPlace(chosen);
  };
  const closeDialog = () => {
    setPlace(undefined);
    setName('');
  };
  const save = (location: Location) => {
    const tile = favorite ?? { id: randomId(), index: favorites.length + 1 };
    dispatch(setFavoriteLocation({ ...tile, location, name: name.trim() || location.name }));
    closeDialog();
    eventTracking(Events.FavouriteSelected, { Location: location.extId });
    navigation.goBack();
  };

  return (
    <Page title={favorite?.name ?? translate('touchTable.addFavorite')} onBack={() => navigation.goBack()}>
      <SearchPanel
        onSelect={askForName}
        showCurrentLocation={false}
        accessibilityLabel={translate('routeplanner.accessibility.locationSearch.location')}
        initRender={
          <DefaultLocationList
            onLocationSelect={askForName}
            showCurrentLocation={false}
            showFavorite={false}
          />
        }
      />
      {place && (
        <DialogInput
          isVisible
          title={translate('touchTable.alertTitle')}
          value={name}
          onChangeText={setName}
          placeholder={place.name}
          btnCancelText={translate('global.buttons.cancel')}
          onCancel={closeDialog}
          btnSubmitText={translate('global.buttons.done')}
          onSubmit={() => save(place)}
        />
      )}
    </Page>
  );
}
