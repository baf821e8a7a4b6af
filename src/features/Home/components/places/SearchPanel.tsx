/*
 * Switches between the caller's own content and search results, depending on whether the settled
 * text is empty. `SearchPanel` keeps the typed text and passes it on after a pause; `Results` then
 * asks the store to search and shows a spinner, an error with a retry, or the list. The answer
 * lives in the store and does not say which text it belongs to, so `Results` tracks that itself.
 */
import { type ReactNode, useCallback, useLayoutEffect, useState } from 'react';
import { ErrorScreen, SearchHeader, Spinner, withOfflineScreen } from '@/designSystem';
import { AboveKeyboard } from '@/designSystem/inputs/AboveKeyboard';
import { getErrorText } from '@/features/RoutePlanner/rules/searchFailure';
import { translate } from '@/i18n/translate';
import { useResultsAnnouncement } from '@/services/accessibility';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import { normalizeString } from '@/utils/text';
import { useDebounce } from '@/utils/useDebounce';
import { getCurrentLocationModel } from '../../rules/currentLocation';
import { sortByKind } from '../../rules/placeLists';
import { searchLocation } from '../../state/locations/actions';
import { getAllLocations, getError, isLoading } from '../../state/locations/selectors';
import { LocationResultList } from './LocationResultList';
import type { SelectPlace } from './PlaceRow';

const TYPING_PAUSE_MS = 500;

/**
 * Made once for the module: a component created during rendering would be a new type each time and
 * lose its state.
 */
const ErrorOrOffline = withOfflineScreen(ErrorScreen);

type ResultsProps = { onSelect: SelectPlace; showCurrentLocation?: boolean };

type SearchPanelProps = ResultsProps & {
  /** What stands below the field while nothing is searched for. */
  initRender: ReactNode;
  accessibilityLabel: string;
};

/** A field that looks places up whenever the traveller pauses in typing. */
export function SearchPanel({ initRender, accessibilityLabel, ...others }: SearchPanelProps) {
  const [text, setText] = useState('');
  // Clearing the field also takes effect only after the pause.
  const searchedText = useDebounce(text, TYPING_PAUSE_MS);
  return (
    <AboveKeyboard>
      <SearchHeader
        onSearchLocation={setText}
        searchPlaceholder={translate('locations.searchPlaceholder')}
        autoFocusWhenSearch
        accessibilityRole="search"
        aria-label={accessibilityLabel}
      />
      {searchedText ? <Results text={searchedText} {...others} /> : initRender}
    </AboveKeyboard>
  );
}

function Results({ text, onSelect, showCurrentLocation = true }: ResultsProps & { text: string }) {
  const dispatch = useAppDispatch();
  const isSearching = useAppSelector(isLoading);
  const error = useAppSelector(getError);
  const places = useAppSelector(getAllLocations);

  // Also serves the retry button and the return of the network, which repeat the search for the
  // current text.
  const search = useCallback(() => {
    dispatch(searchLocation({ input: normalizeString(text.trim()) }));
  }, [text, dispatch]);
  // Until then the store holds the answer to another text, which must be neither seen nor heard.
  const [searchedText, setSearchedText] = useState<string>();
  // Runs before the screen is painted, so the search has been dispatched by the time
  // `searchedText` catches up.
  useLayoutEffect(() => {
    search();
    setSearchedText(text);
  }, [search, text]);
  // When `Que` becomes `Quel`, the first render still has `Que` as the searched text and waits;
  // after the effect, `isLoading` decides.
  const isWaiting = isSearching || searchedText !== text;

  // Passes null while waiting or after an error, so an outdated list is not announced.
  useResultsAnnouncement(isWaiting || error ? null : places);

  if (isWaiting) return <Spinner />;
  if (error) {
    return (
      <ErrorOrOffline
        message={getErrorText(error)}
        showRefetchButton
        onPress={search}
        onNetworkReconnect={search}
      />
    );
  }
  // The position is put in front after sorting, so it stays first whatever the search finds.
  const position = showCurrentLocation ? [getCurrentLocationModel()] : [];
  return <LocationResultList locations={[...position, ...sortByKind(places ?? [])]} onSelect={onSelect} />;
}
