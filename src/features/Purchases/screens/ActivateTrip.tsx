import { ScrollView, StyleSheet, View } from 'react-native';
import { AlertCallout, clearOfFloatingButton, FloatingButton, spacing, useTheme } from '@/designSystem';
import { ClosablePage } from '@/designSystem/headers/ClosablePage';
import { AboveKeyboard } from '@/designSystem/inputs/AboveKeyboard';
import { DateRow } from '@/features/BuyTicket/components/DateRow';
import { PassengerInfoInput } from '@/features/BuyTicket/components/travellers/PassengerInfoInput';
import { SearchBox } from '@/features/RoutePlanner/components/SearchBox';
import type { Receivable } from '@/features/Sales/records/orders';
import type { LocationType, TicketingLocation } from '@/features/Sales/records/products';
import { translate } from '@/i18n/translate';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { useAnnouncementOfChange } from '@/services/accessibility';
import { eventTracking } from '@/services/analytics/analytics';
import { Events } from '@/services/analytics/events';
import { getCurrentLanguage } from '@/store/app/selectors';
import { useAppSelector } from '@/store/hooks';
import type { Instant } from '@/utils/dates/date';
import { TravellerCount } from '../components/activation/TravellerCount';
import { PurchasesNavigationActions } from '../hooks/navigation';
import { useActivation, useCurrentPass } from '../hooks/useActivation';
import { useActivationForm } from '../hooks/useActivationForm';
import { hasFixedTraveler } from '../rules/activation';
import { getActivationDateRange } from '../rules/cell/activationDates';
import { isActivating } from '../state/purchases/selectors';

declare module '@/navigation/routes' {
  interface RouteParams {
    ActivateTrip: {
      /** The pass. */
      receivable: Receivable;
      departure?: TicketingLocation;
      destination?: TicketingLocation;
      travelDate?: Instant;
    };
  }
}

/** Uses rides of a pass: from where to where, when, and for whom. */
export function ActivateTrip({ navigation }: ScreenProps<'ActivateTrip'>) {
  const chosen = navigation.getParam('receivable');
  const pass = useCurrentPass(chosen);
  const form = useActivationForm(chosen, navigation.state.params ?? {});
  const { departure, destination, travellers } = form;
  const endsProblem = form.endsProblem && translate(form.endsProblem);
  useAnnouncementOfChange(endsProblem);
  const language = useAppSelector(getCurrentLanguage);
  const isRunning = useAppSelector(isActivating);

  const activate = useActivation(form.activation, {
    onSuccess: (ticketId) =>
      PurchasesNavigationActions.navigateToPurchasesOverView(navigation, { opens: 'VALID', ticketId }),
    onError: (errorMessage) =>
      PurchasesNavigationActions.navigateToActiveTripMessage(navigation, {
        activationSuccessFull: false,
        receivable: pass,
        errorMessage,
      }),
  });

  const searchStation = (searchType: LocationType) =>
    PurchasesNavigationActions.navigateToSearchLocationTripOnPass(navigation, {
      departureLocation: departure,
      destinationLocation: destination,
      searchType,
      setLocation: form.setLocation,
      autoFocus: true,
    });
  const changeDate = (date: Instant) => {
    form.setDate(date);
    eventTracking(Events.PassChangeDate);
  };

  const { min, max } = getActivationDateRange(pass);
  const amount = travellers.length;
  const isFixed = hasFixedTraveler(pass);
  const { cell_background_ui_01, cell_separator_01 } = useTheme().colors;
  return (
    <ClosablePage title={translate('purchases.activateLabel')} onClose={() => navigation.goBack()}>
      <AboveKeyboard>
        <View style={styles.fill}>
          <ScrollView keyboardShouldPersistTaps="handled" {...clearOfFloatingButton()}>
            <SearchBox
              departure={departure}
              destination={destination}
              departurePlaceHolder={translate('tickets.departureInputPlaceHolder')}
              destinationPlaceHolder={translate('tickets.destinationInputPlaceHolder')}
              onSearchTrips={searchStation}
              onChange={form.swapEnds}
            />
            {endsProblem && <AlertCallout errorMessage={endsProblem} />}
            <View style={[styles.rows, { backgroundColor: cell_separator_01 }]}>
              {!isFixed && (
                <TravellerCount
                  pass={pass}
                  count={amount}
                  onAdd={form.addTraveller}
                  onRemove={form.removeTraveller}
                />
              )}
              <DateRow
                title={translate('tickets.departureDateTitle')}
                field={{ date: form.date, minDate: min, maxDate: max }}
                language={language}
                onChange={changeDate}
              />
              {!isFixed &&
                travellers.map(({ firstname, lastname }, index) => (
                  <PassengerInfoInput
                    // biome-ignore lint/suspicious/noArrayIndexKey: only the last one ever goes
                    key={index}
                    index={index}
                    name={firstname}
                    lastname={lastname}
                    onChangeName={(text) => form.rename(index, { firstname: text })}
                    onChangeLastName={(text) => form.rename(index, { lastname: text })}
                    containerStyle={[styles.names, { backgroundColor: cell_background_ui_01 }]}
                  />
                ))}
            </View>
          </ScrollView>
          <FloatingButton
            type="primary"
            text={
              isRunning
                ? translate('global.isLoading')
                : translate(`purchases.activateXRide${amount === 1 ? '' : 's'}`, { amount })
            }
            disabled={isRunning || !form.isComplete}
            disableOnKeyboard={false}
            doesNetworkRequest
            // Once the form is on its way out, a press would spend another ride.
            onPress={() => navigation.isFocused() && activate()}
          />
        </View>
      </AboveKeyboard>
    </ClosablePage>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  rows: { gap: 1, paddingBottom: 1 },
  names: { paddingTop: spacing['spacing-05'], paddingHorizontal: spacing['spacing-05'] },
});
