import { translate } from '@/i18n/translate';
import { useReasonAnnouncement } from '@/services/accessibility';
import { type Instant, readDate } from '@/utils/dates/date';
import { Alert, type AlertProps } from '../alerts/Alert';

/** Above train times that could not be renewed, until they are. */
export function OldTimes({ heardAt, style }: { heardAt: Instant | undefined; style?: AlertProps['style'] }) {
  const time = readDate(heardAt ?? null);
  const isFromToday = time.isSame(Date.now(), 'day');
  const text = time.isValid()
    ? translate('global.errors.oldTimes', { time: time.format(isFromToday ? 'HH:mm' : 'DD/MM, HH:mm') })
    : translate('global.errors.undefined');
  useReasonAnnouncement(text);
  return <Alert type="danger" size="small" text={text} style={style} />;
}
