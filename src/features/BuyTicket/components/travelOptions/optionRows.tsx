import { TransportOptionsRow } from '@/features/RoutePlanner/components/travelOptions/TransportOptionsRow';
import type { CalendarConfiguration, ChosenClass, ItineraryType } from '@/features/Sales/records/products';
import type { LanguageCode } from '@/i18n/languages';
import { translate } from '@/i18n/translate';
import type { Instant } from '@/utils/dates/date';
import { DateRow } from '../DateRow';

const radioRows = <Value extends string>(
  texts: Record<Value, string>,
  chosen: Value,
  choose: (value: Value) => void,
) =>
  (Object.keys(texts) as Value[]).map((value) => (
    <TransportOptionsRow
      key={value}
      type="checkbox"
      description={texts[value]}
      isChecked={value === chosen}
      onPress={() => choose(value)}
    />
  ));

export type ClassChoice = { travelClass: ChosenClass; setTravelClass: (travelClass: ChosenClass) => void };

export const TravelClassRadioRows = ({ travelClass, setTravelClass }: ClassChoice) =>
  radioRows(
    { FIRST: translate('tickets.firstClass'), SECOND: translate('tickets.secondClass') },
    travelClass,
    setTravelClass,
  );

export type ItineraryChoice = { itinerary: ItineraryType; setItinerary: (itinerary: ItineraryType) => void };

export const ItineraryRadioRows = ({ itinerary, setItinerary }: ItineraryChoice) =>
  radioRows(
    { SINGLE: translate('tickets.singleWay'), ROUNDTRIP: translate('tickets.returnWay') },
    itinerary,
    setItinerary,
  );

type DateChoice = {
  language: LanguageCode;
  travelDate: CalendarConfiguration;
  returnDate: CalendarConfiguration;
  setTravelDate: (date: Instant) => void;
  setReturnDate: (date: Instant) => void;
  showReturnDate: boolean;
};

export const TravelDateRows = ({
  language,
  travelDate,
  returnDate,
  setTravelDate,
  setReturnDate,
  showReturnDate,
}: DateChoice) => (
  <>
    <DateRow
      title={translate('tickets.departureDateTitle')}
      field={travelDate}
      language={language}
      onChange={setTravelDate}
    />
    {showReturnDate && (
      <DateRow
        title={translate('tickets.returnDateTitle')}
        field={returnDate}
        language={language}
        onChange={setReturnDate}
      />
    )}
  </>
);
