import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import { fonts, H15, Icon, IconKeys, spacing, type Theme, type Themed, withTheme } from '@/designSystem';
import { translate, withColon } from '@/i18n/translate';
import { type Instant, readDate } from '@/utils/dates/date';
import type { Dac } from '../records';

const createStyles = ({ colors }: Theme) =>
  StyleSheet.create({
    header: {
      paddingLeft: spacing['spacing-05'],
      backgroundColor: colors.grouped_background_ui_01,
      borderBottomWidth: StyleSheet.hairlineWidth,
      borderBottomColor: colors.cell_separator_01,
    },
    time: {
      minHeight: 44,
      alignSelf: 'flex-start',
      justifyContent: 'flex-end',
      paddingBottom: spacing['spacing-02'],
    },
    line: { flexDirection: 'row', alignItems: 'center' },
    title: { flex: 1 },
    refresh: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
  });

/** The header never scrolls away, so large letters must leave room for the trains. */
const largestScale = 1.5;

type Props = Themed<typeof createStyles> & {
  dac: Dac;
  startTime: Instant;
  isRefreshing: boolean;
  onPickTime: () => void;
  onRefresh: () => void;
};

/** Says which trains a board shows and from when. */
export const BoardHeader = withTheme(
  createStyles,
  ({ dac, startTime, isRefreshing, onPickTime, onRefresh, styles, theme }: Props) => {
    const { link_01, text_01 } = theme.colors;
    const timeAs = (pattern: string) =>
      `${withColon(translate('stationsSearch.time'))} ${readDate(startTime).format(pattern)}`;
    return (
      <View style={styles.header}>
        <Pressable
          style={styles.time}
          onPress={onPickTime}
          accessibilityRole="button"
          accessibilityLabel={timeAs('YYYY/MM/DD HH:mm')}
        >
          <H15 fontFamily={fonts.medium} color={link_01} maxFontSizeMultiplier={largestScale}>
            {timeAs('DD/MM/YYYY HH:mm')}
          </H15>
        </Pressable>
        <View style={styles.line}>
          <H15
            fontFamily={fonts.medium}
            color={text_01}
            style={styles.title}
            maxFontSizeMultiplier={largestScale}
            accessibilityRole="header"
          >
            {translate(dac === 'DEPARTURES' ? 'stationsSearch.trainsFrom' : 'stationsSearch.trainsTo')}
          </H15>
          <Pressable
            style={styles.refresh}
            onPress={onRefresh}
            accessibilityRole="button"
            accessibilityLabel={translate('stationsSearch.refresh')}
            aria-busy={isRefreshing}
          >
            {isRefreshing ? (
              <ActivityIndicator size={20} color={link_01} aria-hidden />
            ) : (
              <Icon name={IconKeys.RELOAD} size={20} color={link_01} flat />
            )}
          </Pressable>
        </View>
      </View>
    );
  },
);
