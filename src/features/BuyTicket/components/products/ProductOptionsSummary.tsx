import { Pressable, StyleSheet, View } from 'react-native';
import { fonts, H13, H15, spacing, type Theme, type Themed, TintedImage, withTheme } from '@/designSystem';
import type { ChosenClass, ItineraryType, ProductTab } from '@/features/Sales/records/products';
import { translate } from '@/i18n/translate';
import { toUIDate } from '@/utils/dates/format';
import { getProductFilterOptions } from '../../rules/quotes';

export type ShownOptions = {
  travelClass: ChosenClass;
  itinerary: ItineraryType;
  /** Days, "YYYY-MM-DD". */
  date: string;
  returnDate: string;
};

type Props = ShownOptions & { tab: ProductTab; onPress: () => void };

const createStyles = ({ colors }: Theme) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: spacing['spacing-05'],
      paddingHorizontal: spacing['spacing-05'],
      paddingVertical: spacing['spacing-04'],
      borderBottomWidth: 1,
      borderBottomColor: colors.cell_separator_01,
    },
    texts: { flex: 1 },
    pressed: { opacity: 0.6 },
  });

/** The class and the days that the prices are for, and the way to change them. */
export const ProductOptionsSummary = withTheme(createStyles, (props: Props & Themed<typeof createStyles>) => {
  const { tab, travelClass, itinerary, onPress, styles, theme } = props;
  const isSingle = itinerary === 'SINGLE';
  const classText = translate(
    travelClass === 'FIRST' ? 'tickets.firstClassPreview' : 'tickets.secondClassPreview',
  );
  const itineraryText = translate(isSingle ? 'tickets.oneWay' : 'tickets.return');
  const datesText = translate(isSingle ? 'tickets.depart' : 'tickets.departArrival', {
    date: toUIDate(props.date, '/'),
    returnDate: toUIDate(props.returnDate, '/'),
  });

  return (
    <Pressable
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
      onPress={onPress}
      role="button"
      aria-label={[classText, itineraryText, datesText].join(',')}
    >
      <TintedImage source={require('@/assets/icons/options.png')} size={24} color={theme.colors.primary_01} />
      <View style={styles.texts}>
        <H15 fontFamily={fonts.medium} color={theme.colors.primary_01} maxFontSizeMultiplier={1.5}>
          {getProductFilterOptions(tab).includes('ITINERARY') ? `${classText}, ${itineraryText}` : classText}
        </H15>
        <H13 fontFamily={fonts.book} color={theme.colors.text_02} maxFontSizeMultiplier={1.5}>
          {datesText}
        </H13>
      </View>
    </Pressable>
  );
});
