import type { Dayjs } from 'dayjs';
import { StyleSheet, View } from 'react-native';
import { translate } from '@/i18n/translate';
import { useTheme } from '../theme/ThemeContext';
import { fonts } from '../typography/fonts';
import { H17 } from '../typography/text';
import { drawnTextStyle } from '../typography/textStyle';

/** The browser's own field for a time of day, which it fills in by keys, wheel or clock. */
export function BrowserTimeField({ date, onChange }: { date: Dayjs; onChange: (date: Date) => void }) {
  const theme = useTheme();
  const { text_01, primary_01 } = theme.colors;
  const { fontFamily, fontSize } = drawnTextStyle(theme, [{ fontFamily: fonts.medium, fontSize: 17 }], {});

  return (
    <View style={styles.row}>
      <H17 fontFamily={fonts.book} color={text_01} aria-hidden>
        {translate('stationsSearch.time')}
      </H17>
      <input
        type="time"
        aria-label={translate('stationsSearch.time')}
        value={date.format('HH:mm')}
        onChange={({ target }) => {
          const [hour, minute] = target.value.split(':').map(Number);
          // While a part is missing the field has no value.
          if (hour !== undefined && minute !== undefined) onChange(date.hour(hour).minute(minute).toDate());
        }}
        style={{
          minHeight: 44,
          padding: '0 12px',
          border: 0,
          borderRadius: 6,
          backgroundColor: '#7676801F',
          color: text_01,
          accentColor: primary_01,
          colorScheme: theme.themeName,
          fontFamily,
          fontSize,
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 8,
    paddingHorizontal: 12,
  },
});
