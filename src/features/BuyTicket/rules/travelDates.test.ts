import { getCalendarConfigurationForQuotes, validateAndReturnNewTravelDate } from './travelDates';

const march = (day: number, hour = 12) => new Date(2031, 2, day, hour).getTime();

afterEach(() => jest.useRealTimers());

test('both fields end thirty days from now, and the return begins with the travel date', () => {
  jest.useFakeTimers({ now: march(1) });
  const fields = (['TRAVELDATE', 'RETURNDATE'] as const).map((dateType) =>
    getCalendarConfigurationForQuotes(dateType, march(5), march(7)),
  );
  expect(fields).toEqual([
    { date: march(5), minDate: march(1), maxDate: march(31) },
    { date: march(7), minDate: march(5), maxDate: march(31) },
  ]);
});

test.each([
  ['TRAVELDATE', march(5, 23), march(8), null],
  ['TRAVELDATE', march(6, 0), march(7), { date: march(6, 0) }],
  ['RETURNDATE', march(6), march(7, 0), null],
  ['RETURNDATE', march(5), march(8), { returnDate: march(8) }],
] as const)('a picked %s counts only on another day (%#)', (dateType, travelDate, returnDate, expected) => {
  const persistedDates = { travelDate: march(5), returnDate: march(7) };
  const datePickerDates = { travelDate, returnDate };
  expect(validateAndReturnNewTravelDate({ dateType, persistedDates, datePickerDates })).toEqual(expected);
});
