import type { Ref } from 'react';
import {
  Pressable,
  StyleSheet,
  TextInput,
  type TextInputInstance,
  View,
  type ViewInstance,
} from 'react-native';
import { Icon } from '@/designSystem/icons/Icon';
import { IconKeys } from '@/designSystem/icons/IconKeys';
import { spacing } from '@/designSystem/theme/spacing';
import type { Theme } from '@/designSystem/theme/types';
import { type Themed, withTheme } from '@/designSystem/theme/withTheme';
import { fonts } from '@/designSystem/typography/fonts';
import { H15 } from '@/designSystem/typography/text';
import { translate } from '@/i18n/translate';
import { fontScale } from '@/platform/device';
import { type Location, LocationClass, type SearchEnd } from '../records';
import { isCurrentLocation } from '../rules/places';
import { say } from '../rules/spoken/words';

type Place = Pick<Location, 'name'> & { type?: string };

type Props = {
  departure?: Place | null;
  destination?: Place | null;
  /** Shown in place of `departure`. */
  origin?: Place | null;
  /** What an end that is the traveller's position is called. */
  currentLocation?: string;
  onSearchTrips?: (end: SearchEnd) => void;
  /** The swap button. */
  onChange?: () => void;
  /** The rows do nothing; the swap button still does. */
  disabled?: boolean;
  departureRef?: Ref<ViewInstance>;
  destinationRef?: Ref<ViewInstance>;
  /** The rows hold fields to type in. */
  inlineSearch?: boolean;
  departurePlaceHolder?: string;
  destinationPlaceHolder?: string;
  /** What is typed as the destination. */
  onChangeText?: (text: string) => void;
  onInit?: (field: TextInputInstance | null) => void;
};

const ends = {
  departure: { role: LocationClass.DEPARTURE, label: 'routeplanner.from', missing: 'missingDeparture' },
  destination: { role: LocationClass.DESTINATION, label: 'routeplanner.to', missing: 'missingDestination' },
} as const;

/** Room for the longest label, so that the two places stand under each other. */
const labelWidth = 42;

const createStyles = ({ colors }: Theme) =>
  StyleSheet.create({
    band: {
      paddingHorizontal: spacing['spacing-05'],
      paddingBottom: spacing['spacing-05'],
      backgroundColor: colors.top_navigation_ui_01,
    },
    box: {
      flexDirection: 'row',
      alignItems: 'center',
      borderRadius: 6,
      backgroundColor: colors.text_input_nav_ui,
    },
    rows: { flex: 1, paddingLeft: spacing['spacing-04'] },
    row: { minHeight: 46, flexDirection: 'row', alignItems: 'center', gap: spacing['spacing-03'] },
    label: { color: colors.text_02 },
    place: { flex: 1, color: colors.text_01 },
    field: { flex: 1, minWidth: 0, fontFamily: fonts.medium, fontSize: 15, color: colors.text_01 },
    divider: { height: 1, opacity: 0.35, backgroundColor: colors.text_input_line_01 },
    swap: { width: 52, height: 52, alignItems: 'center', justifyContent: 'center' },
    pressed: { opacity: 0.6 },
  });

type ThemedProps = Props & Themed<typeof createStyles>;

function SearchBoxLocation({
  end,
  place,
  styles,
  theme,
  ...props
}: ThemedProps & { end: keyof typeof ends; place?: Place | null }) {
  const { role, label, missing } = ends[end];
  const isHere = isCurrentLocation(place);
  const text =
    place?.name || (isHere ? (props.currentLocation ?? translate('routeplanner.currentLocation')) : '');
  const location = isHere ? say('searchbox.currentLocation') : (place?.name ?? say(`searchbox.${missing}`));
  return (
    <Pressable
      ref={props[`${end}Ref`]}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
      disabled={props.disabled}
      onPress={() => props.onSearchTrips?.(role)}
      accessibilityRole="button"
      accessibilityLabel={say(`searchbox.${end}`, { location })}
    >
      <H15
        fontFamily={fonts.book}
        style={[styles.label, { minWidth: labelWidth * Math.min(fontScale(), 1.5) }]}
        maxFontSizeMultiplier={1.5}
      >
        {translate(label)}
      </H15>
      {props.inlineSearch ? (
        <TextInput
          ref={props.onInit}
          style={styles.field}
          value={text}
          placeholder={props[`${end}PlaceHolder`]}
          placeholderTextColor={theme.colors.text_03}
          autoCorrect={false}
          maxFontSizeMultiplier={1.5}
          onChangeText={end === 'destination' ? props.onChangeText : undefined}
        />
      ) : (
        <H15 fontFamily={fonts.medium} style={styles.place} numberOfLines={1} maxFontSizeMultiplier={1.5}>
          {text}
        </H15>
      )}
    </Pressable>
  );
}

/** The two ends of a journey, and the button that swaps them. */
export const SearchBox = withTheme(createStyles, (props: ThemedProps) => {
  const { departure, destination, origin, onChange, styles, theme } = props;
  return (
    <View style={styles.band}>
      <View style={styles.box}>
        <View style={styles.rows}>
          <SearchBoxLocation {...props} end="departure" place={origin ?? departure} />
          <View style={styles.divider} />
          <SearchBoxLocation {...props} end="destination" place={destination} />
        </View>
        <Pressable
          style={({ pressed }) => [styles.swap, pressed && styles.pressed]}
          onPress={onChange}
          accessibilityRole="button"
          accessibilityLabel={say('searchbox.switchLocation')}
        >
          <Icon name={IconKeys.SWITCH} size={26} color={theme.colors.primary_01} flat />
        </Pressable>
      </View>
    </View>
  );
});
