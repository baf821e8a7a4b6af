import { StyleSheet, View } from 'react-native';
import { Alert, fonts, H15, H17, OldTimes, Spinner, spacing, useTheme } from '@/designSystem';
import { useWaitForConnection } from '@/designSystem/status/useWaitForConnection';
import type { OrvelError } from '@/errors/OrvelError';
import { translate } from '@/i18n/translate';
import { useReasonAnnouncement } from '@/services/accessibility';
import { useAppSelector } from '@/store/hooks';
import { getErrorText, mayBeTooStrict } from '../rules/searchFailure';
import { getRPOptions, getRPParams } from '../state/routeplanner/selectors';
import { getAgeOfOldTimes, getError, getTripsCount } from '../state/trips/selectors';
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

/** Above the old trips. A refresh that failed for want of a connection is made again when that is back. */
function FailedRefresh({ error, onRetry }: { error: OrvelError; onRetry: () => void }) {
  const isOffline = useWaitForConnection(onRetry);
  const text = isOffline ? translate('global.errors.connectionUnavailable') : getErrorText(error);
  useReasonAnnouncement(text);
  return <Alert type="danger" size="small" text={text} style={styles.aboveList} />;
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
  const oldSince = useAppSelector(getAgeOfOldTimes);
  const hasTrips = useAppSelector(getTripsCount) > 0;

  if (!departure || !destination) return <MissingEnd hasDeparture={Boolean(departure)} />;
  if (hasTrips) {
    return (
      <>
        {error && <FailedRefresh error={error} onRetry={onNetworkReconnect} />}
        {oldSince !== null && <OldTimes heardAt={oldSince} style={styles.aboveList} />}
        <TripList {...listProps} />
      </>
    );
  }
  if (!error) return <Spinner />;
  return (
    <OfflineWrappedRoutePlannerErrorView
      error={error}
      showOptions={mayBeTooStrict(error)}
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
