import type { LanguageCode } from '@/i18n/languages';
import { translate, withColon } from '@/i18n/translate';
import { getDiffInMinutes } from '@/utils/dates/difference';
import { getTime } from '@/utils/dates/format';
import type { Dac, StationBoardEntry } from '../records';
import { getExpectedTime, getPlannedTime, isCancelled } from './board';

const badgeColors = [
  [/^L$/, 'L_train_color_01'],
  [/S\d/, 's_train_color_01'],
  [/^BUS$/, 'bus_color_01'],
  [/^METRO$/, 'metro_color_01'],
  [/^TRAM$/, 'tram_color_01'],
  [/TH\w/, 'express_train_color_01'],
] as const;

export const getBadgeColor = ({ CommercialType }: StationBoardEntry) =>
  badgeColors.find(([kind]) => kind.test(CommercialType))?.[1] ?? 'ic_train_color_01';

/** The service knows Dutch and French names only. */
function getOtherEnd(entry: StationBoardEntry, dac: Dac, language: LanguageCode) {
  const isDutch = language === 'nl' || language === 'de';
  if (dac === 'DEPARTURES') return isDutch ? entry.DestinationNl : entry.DestinationFr;
  return isDutch ? entry.OriginNl : entry.OriginFr;
}

function getDelay(entry: StationBoardEntry, dac: Dac): number | undefined {
  const [planned, expected] = [getPlannedTime(entry, dac), getExpectedTime(entry, dac)];
  return planned === undefined || expected === undefined ? undefined : getDiffInMinutes(expected, planned);
}

const writeDelay = (minutes?: number) => (minutes === undefined ? '' : `${minutes < 0 ? '' : '+'}${minutes}`);

/** What a train's row shows, and what a screen reader says of it. */
export function describeTrain(entry: StationBoardEntry, dac: Dac, language: LanguageCode) {
  const delay = getDelay(entry, dac);
  const time = getTime(getPlannedTime(entry, dac));
  const news = isCancelled(entry) ? translate('stationsSearch.canceled') : writeDelay(delay);
  const platform = entry.Platform && `${translate('stationsSearch.platform')} ${entry.Platform}`;
  const otherEnd = getOtherEnd(entry, dac, language);
  const train = `${entry.CommercialType} ${entry.TrainNumber}`;
  const spoken = [otherEnd ? `${withColon(train)} ${otherEnd}` : train, time, news, platform]
    .filter(Boolean)
    .join('\n');
  return {
    time,
    news,
    platform,
    otherEnd,
    train,
    spoken,
    isCancelled: isCancelled(entry),
    isOnTime: !isCancelled(entry) && delay === 0,
  };
}
