import { StyleSheet, View } from 'react-native';
import { fonts, H14, lightTheme, useTheme } from '@/designSystem';
import { readAsOne } from '@/designSystem/selection/readAsOne';
import { translate } from '@/i18n/translate';
import { useTime } from '@/services/clock';
import { readDate } from '@/utils/dates/date';
import { toTimeStringForShare } from '@/utils/dates/format';

/** It ticks, so that nobody takes a picture of a ticket for the ticket. */
export function PurchaseCellClock({ onFullScreen }: { onFullScreen?: boolean }) {
  const { text_01 } = useTheme().colors;
  const time = useTime('second');
  // A phone's screen reader may repeat what changes while it stands there: the seconds would never let it rest.
  const accessibilityLabel = `${translate('purchases.accessibility.currentTime')}, ${toTimeStringForShare(time)}`;
  return (
    <View {...readAsOne({ accessibilityLabel, accessibilityRole: 'text' }, [])}>
      <H14
        style={onFullScreen && styles.large}
        fontFamily={fonts.bold}
        color={onFullScreen ? lightTheme.colors.text_01 : text_01}
        maxFontSizeMultiplier={onFullScreen ? 1.5 : undefined}
      >
        {readDate(time).format('HH:mm:ss')}
      </H14>
    </View>
  );
}

const styles = StyleSheet.create({ large: { fontSize: 28 } });
