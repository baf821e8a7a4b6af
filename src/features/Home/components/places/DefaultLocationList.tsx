/*
 * Offers places without a search: the traveller's own position first, then favourites, recent
 * places and popular ones. The three lists come from the store, go through `withoutRepeats`
 * together, and become titled sections. A tap on any row goes to the caller's `onLocationSelect`.
 */
import { Fragment } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { fonts, H17, spacing, useTheme } from '@/designSystem';
import { translate } from '@/i18n/translate';
import { useAppSelector } from '@/store/hooks';
import { getCurrentLocationModel } from '../../rules/currentLocation';
import { withoutRepeats } from '../../rules/placeLists';
import {
  getFavoritePlaces,
  getMostPopularLocations,
  getRecentUsedLocations,
} from '../../state/locations/selectors';
import { PlaceRow, type SelectPlace } from './PlaceRow';

/**
 * Leaving a flag out shows that part, so a caller names only what it wants hidden.
 */
type DefaultLocationListProps = {
  onLocationSelect: SelectPlace;
  showCurrentLocation?: boolean;
  showFavorite?: boolean;
  showRecent?: boolean;
  showPopular?: boolean;
};

/** The places that are likely to be meant, before the traveller has typed anything. */
export function DefaultLocationList({
  onLocationSelect,
  showCurrentLocation = true,
  showFavorite = true,
  showRecent = true,
  showPopular = true,
}: DefaultLocationListProps) {
  const { text_01 } = useTheme().colors;
  // The selectors are hooks and must run on every render, so the lists are read even for hidden
  // sections. The flags apply only afterwards: a place dropped here as a repeat stays out, even if
  // the section that kept it is hidden.
  const { favorites, recent, popular } = withoutRepeats({
    favorites: useAppSelector(getFavoritePlaces),
    recent: useAppSelector(getRecentUsedLocations).map(({ location }) => location),
    popular: useAppSelector(getMostPopularLocations),
  });
  // The order here is the order on the screen. A hidden section gets an empty list and so
  // vanishes, heading included, just like one without places. `as const` keeps the names literal
  // for the translation keys built from them.
  const sections = [
    { title: 'favoritesTitle', spoken: 'favourites', places: showFavorite ? favorites : [] },
    { title: 'recentSearchTitle', spoken: 'recentSearches', places: showRecent ? recent : [] },
    { title: 'popularTitle', spoken: 'mostSearched', places: showPopular ? popular : [] },
  ] as const;

  // Taps persist so that the first one chooses a place while the keyboard is open, instead of
  // merely closing it.
  return (
    <ScrollView keyboardShouldPersistTaps="always">
      {showCurrentLocation && <PlaceRow place={getCurrentLocationModel()} onSelect={onLocationSelect} />}
      {sections
        .filter(({ places }) => places.length > 0)
        .map(({ title, spoken, places }) => (
          <Fragment key={title}>
            <H17
              fontFamily={fonts.medium}
              color={text_01}
              style={styles.title}
              maxFontSizeMultiplier={2}
              accessibilityRole="header"
              accessibilityLabel={translate(`routeplanner.accessibility.locationList.${spoken}`)}
            >
              {translate(`locations.${title}`)}
            </H17>
            {places.map((place, position) => (
              // biome-ignore lint/suspicious/noArrayIndexKey: two favourites may hold the same place
              <PlaceRow key={position} place={place} onSelect={onLocationSelect} />
            ))}
          </Fragment>
        ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  title: {
    marginHorizontal: spacing['spacing-06'],
    marginTop: spacing['spacing-05'],
    marginBottom: spacing['spacing-02'],
  },
});
