import { useState } from 'react';
import { ScrollView } from 'react-native';
import { OptionsModalScreen } from '@/designSystem';
import { translate } from '@/i18n/translate';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { eventTracking } from '@/services/analytics/analytics';
import { Events } from '@/services/analytics/events';
import { HapticEvents, triggerHaptic } from '@/services/haptics';
import { useAppSelector } from '@/store/hooks';
import { TravelOptionsForm } from '../components/travelOptions/TravelOptionsForm';
import { useTrips } from '../hooks/useTrips';
import { type RouteTripOptions, TransportOptions } from '../records';
import { areOptionsEqual } from '../rules/travelOptions';
import { setRoutePlannerOptions, toggleAutoSetOptions } from '../state/routeplanner/actions';
import { getRPOptions } from '../state/routeplanner/selectors';

const reportOptions = ({ startTrip, endTrip, transferTime, transportOptions }: RouteTripOptions) =>
  eventTracking(Events.OptionsSelected, {
    Start_Journey: startTrip,
    End_Journey: endTrip,
    Connection_time: transferTime,
    All_trains: transportOptions.join() === TransportOptions.TRAIN,
    Additional_transport_options: transportOptions.join(', '),
  });

/** How a search may travel. Nothing counts until "Done". */
export function TravelOptions({ navigation: { dispatch, goBack } }: ScreenProps) {
  const searchTrips = useTrips();
  const stored = useAppSelector(getRPOptions);
  // Only what the traveller changed: a search that is still running may store its kinds meanwhile.
  const [changes, setChanges] = useState<Partial<RouteTripOptions>>({});
  const options = { ...stored, ...changes };

  const save = () => {
    dispatch(setRoutePlannerOptions(options));
    if (!areOptionsEqual(options, stored)) {
      // Of the other options, none is a choice of kinds.
      if (!areOptionsEqual({ ...options, transportOptions: stored.transportOptions }, options))
        dispatch(toggleAutoSetOptions(false));
      triggerHaptic(HapticEvents.RP_CONFIRMATION_UPDATED_TRAVEL_SETTINGS);
      searchTrips(true);
    }
    reportOptions(options);
  };

  return (
    <OptionsModalScreen title={translate('routeplanner.optionsModal.title')} onBack={goBack} onSubmit={save}>
      <ScrollView bounces={false}>
        <TravelOptionsForm
          routeTripOptions={options}
          onChange={(change) => setChanges({ ...changes, ...change })}
        />
      </ScrollView>
    </OptionsModalScreen>
  );
}
