import { StyleSheet, View } from 'react-native';
import { Icon, type IconKey, IconKeys, spacing, useTheme } from '@/designSystem';
import { LocationListItem } from '@/designSystem/places/LocationListItem';
import { translate } from '@/i18n/translate';

type Props = { title: string; subTitle?: string; iconName: IconKey; onSelect: () => void };

/** A car park. A full one can be opened too: it may have room on another day. */
export const StalloLocationItem = (props: Props) => (
  <View>
    <LocationListItem
      {...props}
      accessibilityLabel={translate('purchases.parking.accessibility.location', { location: props.title })}
      accessibilityHint={props.subTitle}
      containerStyle={styles.row}
    />
    <View style={styles.arrow}>
      <Icon name={IconKeys.ARROW_RIGHT} size={12} color={useTheme().colors.text_03} flat />
    </View>
  </View>
);

const styles = StyleSheet.create({
  row: { paddingRight: spacing['spacing-07'] },
  arrow: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    right: spacing['spacing-05'],
    justifyContent: 'center',
    pointerEvents: 'none',
  },
});
