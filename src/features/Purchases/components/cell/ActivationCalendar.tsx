import dayjs from 'dayjs';
import { MonthCalendar } from '@/designSystem/pickers/MonthCalendar';
import { translate } from '@/i18n/translate';
import { readDate } from '@/utils/dates/date';

type Props = {
  /** "YYYY-MM-DD", as are the bounds. */
  activationDateArray: readonly string[];
  beginValidityDate?: string;
  endValidityDate?: string;
};

/** The days on which a pass was used. */
export const ActivationCalendar = ({ activationDateArray, beginValidityDate, endValidityDate }: Props) => (
  <MonthCalendar
    current={dayjs()}
    minDate={beginValidityDate ? readDate(beginValidityDate) : undefined}
    maxDate={endValidityDate ? readDate(endValidityDate) : undefined}
    markedDates={Object.fromEntries(
      activationDateArray.map((day) => [day, { dot: translate('purchases.activations') }]),
    )}
  />
);
