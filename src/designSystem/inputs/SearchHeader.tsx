import { StyleSheet, View } from 'react-native';
import { isScreenReaderEnabled } from '@/store/app/selectors';
import { useAppSelector } from '@/store/hooks';
import { spacing } from '../theme/spacing';
import type { Theme } from '../theme/types';
import { type Themed, withTheme } from '../theme/withTheme';
import { fonts } from '../typography/fonts';
import { Input, type InputProps } from './Input';

export type SearchHeaderProps = Partial<InputProps> & {
  onSearchLocation?: (text: string) => void;
  searchPlaceholder?: string;
  /** Takes the focus at once, unless a screen reader runs: that keeps its own order. */
  autoFocusWhenSearch?: boolean;
};

const createStyles = ({ colors }: Theme) =>
  StyleSheet.create({
    strip: { padding: spacing['spacing-05'], backgroundColor: colors.top_navigation_ui_01 },
    frame: { padding: 2, borderRadius: 10, backgroundColor: colors.text_input_nav_ui },
    input: {
      minHeight: 44,
      paddingHorizontal: 12,
      color: colors.text_01,
      fontFamily: fonts.book,
      fontSize: 17,
    },
  });

/** The search bar at the top of a search for places. */
export const SearchHeader = withTheme(
  createStyles,
  ({
    onSearchLocation,
    searchPlaceholder,
    autoFocusWhenSearch,
    autoFocus,
    styles,
    theme: _theme,
    changeTheme: _changeTheme,
    ...inputProps
  }: SearchHeaderProps & Themed<typeof createStyles>) => {
    const isScreenReaderOn = useAppSelector(isScreenReaderEnabled);
    return (
      <View style={styles.strip}>
        <View style={styles.frame}>
          <Input
            style={styles.input}
            maxFontSizeMultiplier={1.5}
            testID="routeplanner.locations.search.input"
            placeholder={searchPlaceholder}
            autoCorrect={false}
            onChangeText={(text) => onSearchLocation?.(text)}
            {...inputProps}
            autoFocus={!isScreenReaderOn && (autoFocusWhenSearch || autoFocus)}
          />
        </View>
      </View>
    );
  },
);
