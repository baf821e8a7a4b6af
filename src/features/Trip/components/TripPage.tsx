import type { ComponentProps, ReactNode } from 'react';
import { hasFavourites } from '@/config/featuresOfThisRun';
import { ErrorScreen, OldTimes, RefreshButton, Spinner } from '@/designSystem';
import { Page } from '@/designSystem/headers/Page';
import { tripHasTrain } from '@/features/RoutePlanner/rules/legs';
import { getTrainNumbers } from '@/features/RoutePlanner/rules/sameTrip';
import { TravelAlertButton } from '@/features/TravelAlerts/components/TravelAlertButton';
import { translate } from '@/i18n/translate';
import type { ShownTrip } from '../hooks/useShownTrip';
import { TripDetail } from './TripDetail';

type Props = ShownTrip &
  Pick<ComponentProps<typeof TripDetail>, 'showJourney' | 'disableBuyButton'> & {
    shareButton?: ReactNode;
    onBack: () => void;
    onPressStar: () => void;
  };

/** A trip under its header; without one, the wait for it or the way to ask again. */
export function TripPage({
  trip,
  hasFailed,
  isRefused,
  refreshing,
  shareButton,
  onBack,
  onPressStar,
  ...detail
}: Props) {
  const actions = (
    <>
      {trip && <RefreshButton {...refreshing} />}
      {shareButton}
      {trip && tripHasTrain(trip) && hasFavourites() && (
        <TravelAlertButton trip={trip} icon="star" onPress={onPressStar} />
      )}
    </>
  );

  return (
    <Page title={translate('journey.details')} onBack={onBack} actions={actions}>
      {trip && hasFailed && <OldTimes heardAt={trip.heardAt} isRefused={isRefused} />}
      {/* Another trip begins at its top; the same one, refreshed, stays where it is. */}
      {trip && (
        <TripDetail key={getTrainNumbers(trip.journeys).join()} trip={trip} {...refreshing} {...detail} />
      )}
      {!trip && hasFailed && (
        <ErrorScreen
          message={translate('routeplanner.errors.undefined')}
          showRefetchButton
          onPress={refreshing.onRefresh}
        />
      )}
      {!trip && !hasFailed && <Spinner />}
    </Page>
  );
}
