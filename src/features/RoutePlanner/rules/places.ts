import { type IconKey, IconKeys } from '@/designSystem/icons/IconKeys';
import { translate } from '@/i18n/translate';
import { type Location, LocationClass, LocationType } from '../records';

export const isCurrentLocation = (place: { type?: string } | null | undefined): boolean =>
  place?.type === LocationType.CURRENT_LOCATION;

/** Whether to say that the position was not found: only to who has allowed it, and may have counted on it. */
export const showCurrentLocationError = (
  isGranted: boolean,
  error: unknown,
  field: LocationClass,
  place: Location | null | undefined,
): boolean =>
  isGranted &&
  Boolean(error) &&
  (isCurrentLocation(place) || field === LocationClass.DEPARTURE || field === LocationClass.DESTINATION);

type Known = Pick<Location, 'extId' | 'id' | 'name'>;

/** Whether the two agree in their code, their id or their name. What is missing agrees with nothing. */
export const isLocationEqual = (one: Known, other: Known): boolean =>
  (['extId', 'id', 'name'] as const).some((field) => Boolean(one[field]) && one[field] === other[field]);

/** Only the traveller's own position comes without a name. */
export const getLocationName = ({ name }: Location): string =>
  name || translate('routeplanner.currentLocation');

export function getSubTitleLocationItem({ type }: Location): string | undefined {
  if (type === LocationType.ADR) return translate('routeplanner.address');
  if (type === LocationType.TRAIN_STOP) return translate('routeplanner.station');
  return undefined;
}

const icons: Partial<Record<LocationType, IconKey>> = {
  [LocationType.ADR]: IconKeys.ADDRESS,
  [LocationType.POI]: IconKeys.HOME,
  [LocationType.BUS_STOP]: IconKeys.BUS,
  [LocationType.CURRENT_LOCATION]: IconKeys.CURRENT_LOCATION,
};

export const getIconNameLocationItem = ({ type }: Location): IconKey => icons[type] ?? IconKeys.STATION;
