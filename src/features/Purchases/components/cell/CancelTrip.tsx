import { Pressable, StyleSheet } from 'react-native';
import { fonts, H15, useTheme } from '@/designSystem';
import { translate } from '@/i18n/translate';
import type { Instant } from '@/utils/dates/date';
import { useCountdown } from '../../hooks/useCountdown';

type LineProps = { time: string; isTimeBelow?: boolean; onPress: () => void };

export const CancelTripLine = ({ time, isTimeBelow, onPress }: LineProps) => (
  <Pressable role="button" style={styles.line} onPress={onPress}>
    <H15
      style={styles.text}
      fontFamily={fonts.bold}
      color={useTheme().colors.error_text_02}
      maxFontSizeMultiplier={2.2}
    >
      {translate('voucher.claimVoucher.useVoucher.cancelTrip')}
      {isTimeBelow ? '\n' : ''}
      {time}
    </H15>
  </Pressable>
);

/** Goes when the time is over. */
export function CancelTripCountdown({ targetDate, onPress }: { targetDate: Instant; onPress: () => void }) {
  const [minutes, seconds] = useCountdown(targetDate);
  if (seconds < 0) return null;
  const time = `${minutes}:${String(seconds).padStart(2, '0')}`;
  const text = translate('voucher.claimVoucher.useVoucher.cancelTripTimeLeft', { time });
  return <CancelTripLine time={text} onPress={onPress} />;
}

const styles = StyleSheet.create({
  line: { minHeight: 44, justifyContent: 'center' },
  text: { textAlign: 'center' },
});
