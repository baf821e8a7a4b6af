import { SavedLocationTemplate } from '@/features/RoutePlanner/records';
import { translate } from '@/i18n/translate';
import type { SavedLocation } from '../records';

/** The tiles that every traveller starts with. */
export const ITEMS_SKELETON: readonly SavedLocation[] = [
  { index: 1, id: 'HOME', template: SavedLocationTemplate.HOME },
  { index: 2, id: 'WORK', template: SavedLocationTemplate.WORK },
];

/** Home and Work included. */
export const MAX_AMOUNT_FAVORITES = 6;

const templateTitles = { HOME: 'touchTable.home', WORK: 'touchTable.work' } as const;

/** What a tile says. Home and Work ask for a place until they have one. */
export function getTouchTableTileViewModel({ template, location, name = '' }: SavedLocation) {
  const isWaiting = template && !location;
  const title = isWaiting ? translate(templateTitles[template]) : name;
  return {
    title,
    description: isWaiting ? translate('home.addLocation') : '',
    accessibilityLabel: title,
    accessibilityHint: location
      ? undefined
      : translate('home.accessibility.setFavoriteLocationHint', { loctemplate: title }),
  };
}
