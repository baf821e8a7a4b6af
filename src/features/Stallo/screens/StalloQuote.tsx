import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { clearOfFloatingButton } from '@/designSystem';
import { Page } from '@/designSystem/headers/Page';
import { DateRow } from '@/features/BuyTicket/components/DateRow';
import { TicketsErrorView } from '@/features/BuyTicket/components/TicketsErrorView';
import { askBeforeLeaving } from '@/features/BuyTicket/effects/purchaseWarning';
import { NewPurchaseNavigationActions } from '@/features/BuyTicket/hooks/navigation';
import { getCalendarConfigurationForQuotes } from '@/features/BuyTicket/rules/travelDates';
import {
  addSuggestedParkings,
  addToOtherProductBasketSuccess,
  cancelPurchase,
} from '@/features/BuyTicket/state/actions';
import { getDate } from '@/features/BuyTicket/state/selectors';
import type { RebuyProduct } from '@/features/Sales/records/orders';
import type { Quote, TicketingLocation } from '@/features/Sales/records/products';
import { translate } from '@/i18n/translate';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { useToday } from '@/services/clock';
import { getCurrentLanguage } from '@/store/app/selectors';
import { useAppSelector } from '@/store/hooks';
import type { Instant } from '@/utils/dates/date';
import { toDateString } from '@/utils/dates/format';
import { AddStalloToBasketButton } from '../components/AddStalloToBasketButton';
import { StalloHeading } from '../components/StalloHeading';
import { StalloQuoteList } from '../components/StalloQuoteList';

declare module '@/navigation/routes' {
  interface RouteParams {
    StalloQuote: {
      selectedLocationItem?: TicketingLocation;
      /** In its place, when a ticket is bought again. */
      rebuyQuotes?: { stalloQuotes: readonly Quote[]; rebuyProduct: RebuyProduct };
    };
  }
}

/** The second step to a car park's ticket: when, and which. The product list puts the choice into the basket. */
export function StalloQuote({ navigation }: ScreenProps<'StalloQuote'>) {
  const { dispatch } = navigation;
  const language = useAppSelector(getCurrentLanguage);
  const [date, setDate] = useState(useAppSelector(getDate));
  const [selected, setSelected] = useState<Quote | null>(null);
  const searched = navigation.getParam('selectedLocationItem');
  const rebuy = navigation.getParam('rebuyQuotes');
  const { id, name = translate('purchases.search.placeHolder') } =
    searched ?? rebuy?.rebuyProduct.departure ?? {};

  const goBack = () => {
    if (!rebuy) return navigation.goBack();
    askBeforeLeaving(() => {
      dispatch(cancelPurchase());
      navigation.goBack();
    });
  };

  const changeDate = (picked: Instant) => {
    setSelected(null);
    setDate(picked);
  };
  // The screen may stay open over midnight, and a ticket for yesterday is not bought.
  if (useToday() > toDateString(date)) changeDate(Date.now());

  const addToBasket = () => {
    // A second press would ask for a second ticket.
    if (!selected || !navigation.isFocused()) return;
    dispatch(
      addToOtherProductBasketSuccess({ stalloQuote: { ...selected, departureId: id, departure: { name } } }),
    );
    if (searched) dispatch(addSuggestedParkings(searched));
    NewPurchaseNavigationActions.navigateToProductSelection(navigation);
  };

  const { style, contentContainerStyle } = clearOfFloatingButton();
  return (
    <Page title={name} onBack={goBack}>
      <ScrollView style={style} contentContainerStyle={[styles.content, contentContainerStyle]}>
        <StalloHeading text={translate('purchases.parking.selectDate')} />
        <DateRow
          title={translate('purchases.parking.date')}
          field={getCalendarConfigurationForQuotes('TRAVELDATE', date, date)}
          language={language}
          pattern="MMM DD,YYYY"
          onChange={changeDate}
          onDismiss={() => changeDate(date)}
        />
        {id ? (
          <StalloQuoteList
            id={id}
            startDate={date}
            selectToggle={selected !== null}
            selectedParkingId={selected?.product.id}
            onSelect={(quote) => setSelected(quote.product.id === selected?.product.id ? null : quote)}
          />
        ) : (
          <TicketsErrorView />
        )}
      </ScrollView>
      <AddStalloToBasketButton
        onPress={addToBasket}
        disableButton={selected !== null}
        parkingPrice={selected?.price}
      />
    </Page>
  );
}

const styles = StyleSheet.create({ content: { flexGrow: 1 } });
