import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { fonts, H13, H15, H17, useTheme } from '@/designSystem';
import { LocationClass } from '@/features/RoutePlanner/records';
import { getDelayText } from '@/features/RoutePlanner/rules/punctuality';
import { translate } from '@/i18n/translate';
import { getTime } from '@/utils/dates/format';
import { getPlaceLook } from '../../rules/placeLook';
import { LINE_HEIGHT, type RowProps } from './row';

type Props = RowProps & { showOnTime?: boolean; style: StyleProp<ViewStyle> };

/** The planned time, and what has become of it. */
export function JourneyTime({ journey, location, showOnTime, style }: Props) {
  const theme = useTheme();
  const { text_01, destructive_text_01, green_text_01 } = theme.colors;
  const isStop = location.class === LocationClass.STOP;
  const Time = isStop ? H15 : H17;
  const delayText = getDelayText(location);
  return (
    <View style={style}>
      <Time
        fontFamily={isStop ? fonts.book : fonts.bold}
        style={[styles.time, getPlaceLook(location, text_01, theme, journey.cancelled || location.cancelled)]}
      >
        {getTime(location.time)}
      </Time>
      {delayText && (
        <H15 fontFamily={fonts.bold} style={getPlaceLook(location, destructive_text_01, theme)}>
          {delayText}
        </H15>
      )}
      {showOnTime && (
        <H13 fontFamily={fonts.medium} color={green_text_01}>
          {translate('routeplanner.onTime')}
        </H13>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ time: { lineHeight: LINE_HEIGHT, fontVariant: ['tabular-nums'] } });
