import { ScrollView } from 'react-native';
import { NoDataAvailable, OldTimes, Spinner } from '@/designSystem';
import { Page } from '@/designSystem/headers/Page';
import type { Journey } from '@/features/RoutePlanner/records';
import { translate } from '@/i18n/translate';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { useTime } from '@/services/clock';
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
  const { details, hasFailed } = useVehicleRun(journey, { isShown: true });
  // What has passed meanwhile is grey.
  useTime('minute');

  return (
    <Page title={details && getVehicleName(details)} onBack={onBack}>
      {details && hasFailed && <OldTimes heardAt={details.heardAt} />}
      {details && (
        <ScrollView bounces={false} tabIndex={0}>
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
