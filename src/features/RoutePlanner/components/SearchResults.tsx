import { StyleSheet, View } from 'react-native';
import { Alert, fonts, H15, H17, Spinner, spacing, useTheme } from '@/designSystem';
import { translate } from '@/i18n/translate';
import { getNetworkState } from '@/store/app/selectors';
import { useAppSelector } from '@/store/hooks';
import { getErrorText } from '../rules/searchFailure';
import { getRPOptions, getRPParams } from '../state/routeplanner/selectors';
import { getError, getTripsCount } from '../state/trips/selectors';
import { OfflineWrappedRoutePlannerErrorView } from './RoutePlannerErrorView';
import { TripList } from './TripList';
import type { TripActions } from './tripRow/TripItem';

function MissingEnd({ hasDeparture }: { hasDeparture: boolean }) {
  const { text_01, text_02 } = useTheme().colors;
  return (
    <View style={styles.information}>
      <H17 fontFamily={fonts.medium} color={text_01} style={styles.centred}>
        {translate('routeplanner.noDataAvailable')}
      </H17>
      <H15 fontFamily={fonts.book} color={text_02} style={styles.centred}>
        {translate(hasDeparture ? 'routeplanner.noToAvailable' : 'routeplanner.noFromAvailable')}
      </H15>
    </View>
  );
}

type Props = TripActions & {
  onRefresh: () => void;
  onOpenOptions: () => void;
  onNetworkReconnect: () => void;
};

/** What stands under the search box: always exactly one truth about the search. */
export function SearchResults({ onOpenOptions, onNetworkReconnect, ...listProps }: Props) {
  const { departure, destination } = useAppSelector(getRPParams);
  const options = useAppSelector(getRPOptions);
  const error = useAppSelector(getError);
  const hasTrips = useAppSelector(getTripsCount) > 0;
  const isOffline = useAppSelector(getNetworkState)?.isConnected === false;

  if (!departure || !destination) return <MissingEnd hasDeparture={Boolean(departure)} />;
  if (hasTrips) {
    const failure =
      error && (isOffline ? translate('global.errors.connectionUnavailable') : getErrorText(error));
    return (
      <>
        {failure && <Alert type="danger" size="small" text={failure} style={styles.aboveList} />}
        <TripList {...listProps} />
      </>
    );
  }
  if (!error) return <Spinner />;
  return (
    <OfflineWrappedRoutePlannerErrorView
      error={error}
      showOptions={error.httpStatusCode >= 500}
      routeTripOptions={options}
      openOptionsModal={onOpenOptions}
      onRefresh={listProps.onRefresh}
      onNetworkReconnect={onNetworkReconnect}
    />
  );
}

const styles = StyleSheet.create({
  information: {
    flex: 1,
    justifyContent: 'center',
    gap: spacing['spacing-03'],
    padding: spacing['spacing-06'],
  },
  centred: { textAlign: 'center' },
  aboveList: { marginBottom: 0 },
});
