import { memo } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { fonts, H13, H15, Icon, IconKeys, spacing, useTheme } from '@/designSystem';
import { decimalText } from '@/i18n/price';
import { translate } from '@/i18n/translate';
import type { Station } from '../records';

type Props = { station: Station; showsDistance: boolean; onOpen: (station: Station) => void };

export const StationRow = memo(({ station, showsDistance, onOpen }: Props) => {
  const { text_01, text_03 } = useTheme().colors;
  const { name, distance } = station;
  const distanceText =
    showsDistance && distance
      ? translate('stations.distance', { value: decimalText((distance / 1000).toFixed(1)) })
      : undefined;
  return (
    <Pressable
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
      onPress={() => onOpen(station)}
      accessibilityRole="button"
      accessibilityLabel={name}
      accessibilityHint={distanceText}
    >
      <Icon name={IconKeys.STATION} size={24} color={text_01} flat />
      <H15 fontFamily={fonts.book} color={text_01} style={styles.name}>
        {name}
      </H15>
      {distanceText && (
        <H13 fontFamily={fonts.book} color={text_03}>
          {distanceText}
        </H13>
      )}
      <Icon name={IconKeys.ARROW_RIGHT} size={12} color={text_03} flat />
    </Pressable>
  );
});

const styles = StyleSheet.create({
  row: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing['spacing-04'],
    paddingHorizontal: spacing['spacing-05'],
    paddingVertical: spacing['spacing-03'],
  },
  pressed: { opacity: 0.8 },
  name: { flex: 1 },
});
