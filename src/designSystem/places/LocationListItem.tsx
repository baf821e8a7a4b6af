import { ActivityIndicator, Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { fontMultiplierIsBelowThreshold } from '@/services/accessibility';
import { Icon } from '../icons/Icon';
import { type IconKey, IconKeys } from '../icons/IconKeys';
import { dimensions } from '../theme/dimensions';
import { lightTheme } from '../theme/lightTheme';
import { useTheme } from '../theme/ThemeContext';
import { fonts } from '../typography/fonts';
import { H12, H15 } from '../typography/text';

export type LocationListItemProps = {
  title: string;
  subTitle?: string;
  iconName: IconKey;
  showActivityIndicator?: boolean;
  /** A press leads on to another screen. */
  opensNext?: boolean;
  onSelect: () => void;
  isSelected?: boolean;
  isDisabled?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  accessibilityLabel?: string;
  accessibilityHint?: string;
};

/** The row of one place in the lists of places. */
export function LocationListItem({
  title,
  subTitle,
  iconName,
  showActivityIndicator,
  opensNext,
  onSelect,
  isSelected,
  isDisabled,
  containerStyle,
  accessibilityLabel,
  accessibilityHint,
}: LocationListItemProps) {
  const theme = useTheme();
  // The chosen row is light in both themes.
  const { text_01, text_02, text_03 } = (isSelected ? lightTheme : theme).colors;
  const color = isDisabled ? text_02 : text_01;
  return (
    <Pressable
      style={({ pressed }) => [
        styles.row,
        isSelected && styles.selected,
        pressed && styles.pressed,
        containerStyle,
      ]}
      onPress={onSelect}
      disabled={isDisabled}
      accessible
      accessibilityRole="button"
      accessibilityLabel={accessibilityLabel}
      accessibilityHint={accessibilityHint}
      testID="routeplanner.locations.list.item"
    >
      <Icon name={iconName} size={dimensions.searchItemIconSize} color={color} flat styles={styles.icon} />
      <View style={styles.texts}>
        <H15
          fontFamily={fonts.book}
          color={color}
          // The names of a town's stops differ only at their ends, for which large letters leave no room.
          numberOfLines={fontMultiplierIsBelowThreshold(1.5) ? 1 : undefined}
          maxFontSizeMultiplier={2}
          testID="routeplanner.locations.list.item.name"
        >
          {title}
        </H15>
        {subTitle ? (
          <H12 fontFamily={fonts.book} color={isSelected ? text_02 : text_03} maxFontSizeMultiplier={1.7}>
            {subTitle}
          </H12>
        ) : null}
      </View>
      {showActivityIndicator ? <ActivityIndicator size="small" color="#7A7A7A" aria-hidden /> : null}
      {opensNext ? <Icon name={IconKeys.ARROW_RIGHT} size={12} color={text_03} flat /> : null}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { width: '100%', flexDirection: 'row', alignItems: 'center', paddingVertical: 14, paddingRight: 14 },
  selected: { backgroundColor: '#DEDFE0' },
  pressed: { opacity: 0.8 },
  icon: { marginHorizontal: 24, backgroundColor: 'transparent' },
  texts: { flex: 1, marginRight: 8 },
});
