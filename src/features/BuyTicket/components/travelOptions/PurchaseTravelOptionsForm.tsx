import { OptionsGroup } from '@/designSystem';
import type { CalendarConfiguration, ProductTab } from '@/features/Sales/records/products';
import { translate } from '@/i18n/translate';
import { getCurrentLanguage } from '@/store/app/selectors';
import { useAppSelector } from '@/store/hooks';
import type { Instant } from '@/utils/dates/date';
import {
  type ClassChoice,
  type ItineraryChoice,
  ItineraryRadioRows,
  TravelClassRadioRows,
  TravelDateRows,
} from './optionRows';

const TRAVEL_OPTIONS_BY_TAB: Record<ProductTab, readonly ('CLASS' | 'DATES' | 'ITINERARY')[]> = {
  TICKETS: ['CLASS', 'DATES', 'ITINERARY'],
  PASSES: ['CLASS', 'DATES'],
  OTHERS: ['CLASS', 'DATES'],
};

type Props = ClassChoice &
  ItineraryChoice & {
    selectedProductTab: ProductTab;
    travelDateMeta: CalendarConfiguration;
    setTravelDateMeta: (field: CalendarConfiguration) => void;
    returnDateMeta: CalendarConfiguration;
    setReturnDateMeta: (field: CalendarConfiguration) => void;
  };

export function PurchaseTravelOptionsForm({
  selectedProductTab,
  travelClass,
  setTravelClass,
  itinerary,
  setItinerary,
  travelDateMeta,
  setTravelDateMeta,
  returnDateMeta,
  setReturnDateMeta,
}: Props) {
  const language = useAppSelector(getCurrentLanguage);
  const hasItinerary = TRAVEL_OPTIONS_BY_TAB[selectedProductTab].includes('ITINERARY');

  const setTravelDate = (date: Instant) => {
    setTravelDateMeta({ ...travelDateMeta, date });
    setReturnDateMeta({ ...returnDateMeta, minDate: date, date: Math.max(date, returnDateMeta.date) });
  };

  return (
    <>
      <OptionsGroup title={translate('tickets.travelPreferenceClassTitle')} role="radiogroup">
        <TravelClassRadioRows travelClass={travelClass} setTravelClass={setTravelClass} />
      </OptionsGroup>
      {hasItinerary && (
        <OptionsGroup title={translate('purchases.travelOptions.itineraryType')} role="radiogroup">
          <ItineraryRadioRows itinerary={itinerary} setItinerary={setItinerary} />
        </OptionsGroup>
      )}
      <OptionsGroup title={translate('purchases.travelOptions.dateOfTravel')}>
        <TravelDateRows
          language={language}
          travelDate={travelDateMeta}
          returnDate={returnDateMeta}
          setTravelDate={setTravelDate}
          setReturnDate={(date) => setReturnDateMeta({ ...returnDateMeta, date })}
          showReturnDate={hasItinerary && itinerary === 'ROUNDTRIP'}
        />
      </OptionsGroup>
    </>
  );
}
