import { useEffect } from 'react';
import { ScrollView } from 'react-native';
import { Alert, NoDataAvailable, Spinner } from '@/designSystem';
import { Page } from '@/designSystem/headers/Page';
import type { Journey } from '@/features/RoutePlanner/records';
import { fetchJourneyDetails } from '@/features/RoutePlanner/state/trips/actions';
import { translate } from '@/i18n/translate';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { useTime } from '@/services/clock';
import { useAppDispatch } from '@/store/hooks';
import { BoxInfo } from '../components/BoxInfo';
import { JourneyStopList } from '../components/JourneyStopList';
import { PastDay } from '../components/PastDay';
import { useVehicleRun } from '../hooks/useVehicleRun';
import { getVehicleName } from '../rules/legTexts';

declare module '@/navigation/routes' {
  interface RouteParams {
    Journey: { journey: Journey };
    TravelAlertJourney: { journey: Journey };
  }
}

function VehicleRun({ journey, onBack }: { journey: Journey; onBack: () => void }) {
  const dispatch = useAppDispatch();
  const { details, hasFailed } = useVehicleRun(journey);
  // What has passed meanwhile is grey.
  useTime('minute');

  // What is held shows at once, but may be older than the trip that leads here.
  useEffect(() => {
    dispatch(fetchJourneyDetails({ id: journey.id }));
  }, [journey.id, dispatch]);

  return (
    <Page title={details && getVehicleName(details)} onBack={onBack}>
      {details && (
        <ScrollView bounces={false} tabIndex={0}>
          {hasFailed && <Alert type="danger" size="small" text={translate('global.errors.undefined')} />}
          <BoxInfo transport={details.transport} direction={details.direction} />
          <PastDay start={details.stops?.[0]?.time} />
          <JourneyStopList journey={journey} details={details} />
        </ScrollView>
      )}
      {!details &&
        (hasFailed ? <NoDataAvailable text={translate('routeplanner.noDataAvailable')} /> : <Spinner />)}
    </Page>
  );
}

/** The whole run of the vehicle that serves the leg `journey`. */
export function JourneyScreen({ navigation }: ScreenProps<'Journey' | 'TravelAlertJourney'>) {
  const journey = navigation.getParam('journey');
  return <VehicleRun key={journey.id} journey={journey} onBack={() => navigation.pop()} />;
}
