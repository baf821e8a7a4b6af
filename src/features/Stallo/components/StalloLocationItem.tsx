import type { IconKey } from '@/designSystem';
import { LocationListItem } from '@/designSystem/places/LocationListItem';
import { translate } from '@/i18n/translate';

type Props = { title: string; subTitle?: string; iconName: IconKey; onSelect: () => void };

/** A car park. A full one can be opened too: it may have room on another day. */
export const StalloLocationItem = (props: Props) => (
  <LocationListItem
    {...props}
    opensNext
    accessibilityLabel={translate('purchases.parking.accessibility.location', { location: props.title })}
    accessibilityHint={props.subTitle}
  />
);
