import type { CalendarConfiguration, ItineraryType, TravelOptions } from '@/features/Sales/records/products';
import type { Instant } from '@/utils/dates/date';
import { toDateString } from '@/utils/dates/format';
import { getTripMaxDate, getTripMinDate } from '@/utils/dates/travelDates';

type DateType = 'TRAVELDATE' | 'RETURNDATE';

type Dates = { travelDate: Instant; returnDate: Instant };

/** What a date field of the travel options shows and allows. */
export function getCalendarConfigurationForQuotes(
  dateType: DateType,
  travelDate: Instant,
  returnDate: Instant,
): CalendarConfiguration {
  const maxDate = getTripMaxDate().getTime();
  return dateType === 'TRAVELDATE'
    ? { date: travelDate, minDate: getTripMinDate().getTime(), maxDate }
    : { date: returnDate, minDate: travelDate, maxDate };
}

/** The option to store for a picked date; null when it is the same day as before. */
export function validateAndReturnNewTravelDate({
  dateType,
  persistedDates,
  datePickerDates,
}: {
  dateType: DateType;
  persistedDates: Dates;
  datePickerDates: Dates;
}) {
  const field = dateType === 'TRAVELDATE' ? 'travelDate' : 'returnDate';
  const picked = datePickerDates[field];
  if (toDateString(picked) === toDateString(persistedDates[field])) return null;
  return field === 'travelDate' ? { date: picked } : { returnDate: picked };
}

/** The options to store for the dates of the form: none when its days are those from before. */
export function changedDates(
  persistedDates: Dates,
  datePickerDates: Dates,
  itinerary: ItineraryType,
): Partial<TravelOptions> {
  const changeOf = (dateType: DateType) =>
    validateAndReturnNewTravelDate({ dateType, persistedDates, datePickerDates });
  const travelDay = changeOf('TRAVELDATE');
  // A return that was never stored follows the travel date, and would leave the day that the form showed.
  const keptReturn = travelDay && itinerary === 'ROUNDTRIP' && { returnDate: datePickerDates.returnDate };
  return { ...travelDay, ...keptReturn, ...changeOf('RETURNDATE') };
}
