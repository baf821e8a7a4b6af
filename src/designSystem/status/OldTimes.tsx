import { translate } from '@/i18n/translate';
import { useReasonAnnouncement } from '@/services/accessibility';
import { type Instant, readDate } from '@/utils/dates/date';
import { Alert, type AlertProps } from '../alerts/Alert';

type Props = {
  heardAt: Instant | undefined;
  /** There is no such trip any more: who reads of a weak connection would rely on it. */
  isRefused?: boolean;
  style?: AlertProps['style'];
};

/** Above train times that could not be renewed, until they are. */
export function OldTimes({ heardAt, isRefused, style }: Props) {
  const time = readDate(heardAt ?? null);
  const isFromToday = time.isSame(Date.now(), 'day');
  const text = time.isValid()
    ? translate(isRefused ? 'global.errors.noSuchTrip' : 'global.errors.oldTimes', {
        time: time.format(isFromToday ? 'HH:mm' : 'DD/MM, HH:mm'),
      })
    : translate('global.errors.undefined');
  useReasonAnnouncement(text);
  return <Alert type="danger" size="small" text={text} style={style} />;
}
