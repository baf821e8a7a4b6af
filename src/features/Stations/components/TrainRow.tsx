import { memo } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import {
  fonts,
  H13,
  H15,
  H17,
  H20,
  Icon,
  IconKeys,
  oncePerTheme,
  spacing,
  type Theme,
  useTheme,
} from '@/designSystem';
import { Past } from '@/designSystem/theme/Past';
import { getIconColorOn } from '@/features/RoutePlanner/rules/legLook';
import { LARGE_TEXT } from '@/features/Trip/components/leg/row';
import { fontMultiplierIsBelowThreshold } from '@/services/accessibility';
import { getCurrentLanguage } from '@/store/app/selectors';
import { useAppSelector } from '@/store/hooks';
import type { Dac, StationBoardEntry } from '../records';
import { describeTrain, getBadgeColor } from '../rules/trainLook';
import { isOpeningTrain } from '../state/selectors';

const stylesOf = oncePerTheme(({ colors }: Theme) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: spacing['spacing-04'],
      paddingLeft: spacing['spacing-05'],
      paddingRight: spacing['spacing-04'],
      paddingVertical: spacing['spacing-04'],
      borderBottomWidth: StyleSheet.hairlineWidth,
      borderBottomColor: colors.cell_separator_01,
    },
    pressed: { opacity: 0.8 },
    badge: { width: 32, height: 32, borderRadius: 16 },
    texts: { flex: 1, gap: spacing['spacing-01'] },
    firstLine: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      alignItems: 'baseline',
      columnGap: spacing['spacing-03'],
    },
    // Digits of one width, so that times, delays and platforms stand below each other.
    figures: { fontVariant: ['tabular-nums'] },
    struck: { textDecorationLine: 'line-through' },
    platform: { marginLeft: 'auto' },
    end: { width: 20, alignItems: 'center' },
  }),
);

type Shown = ReturnType<typeof describeTrain>;

function Train({ entry, shown }: { entry: StationBoardEntry; shown: Shown }) {
  const theme = useTheme();
  const styles = stylesOf(theme);
  const { text_01, text_03, error_text_02 } = theme.colors;
  const badgeColor = theme.colors[getBadgeColor(entry)];
  const color = shown.isCancelled ? text_03 : text_01;

  // With large letters it gets a line of its own, or it would push the platform out of its column.
  const isNewsBesideTime = fontMultiplierIsBelowThreshold(LARGE_TEXT);
  const news = shown.news ? (
    <H17 fontFamily={shown.isOnTime ? fonts.book : fonts.bold} color={error_text_02} style={styles.figures}>
      {shown.news}
    </H17>
  ) : null;

  return (
    <>
      <Icon
        name={IconKeys.TRAIN_WHITE}
        size={18}
        color={getIconColorOn(badgeColor, theme)}
        styles={[styles.badge, { backgroundColor: badgeColor }]}
      />
      <View style={styles.texts}>
        <View style={styles.firstLine}>
          <H20
            fontFamily={fonts.bold}
            color={color}
            style={[styles.figures, shown.isCancelled && styles.struck]}
          >
            {shown.time}
          </H20>
          {isNewsBesideTime && news}
          <H17 fontFamily={fonts.medium} color={color} style={[styles.figures, styles.platform]}>
            {shown.platform}
          </H17>
        </View>
        {!isNewsBesideTime && news}
        {shown.otherEnd ? (
          <H15 fontFamily={fonts.medium} color={color}>
            {shown.otherEnd}
          </H15>
        ) : null}
        <H13 fontFamily={fonts.book} color={text_03}>
          {shown.train}
        </H13>
      </View>
    </>
  );
}

type Props = {
  entry: StationBoardEntry;
  dac: Dac;
  hasGone: boolean;
  onOpen: (entry: StationBoardEntry) => void;
};

/** One train on a board, grey once it has gone. It waits while its trip is looked up. */
export const TrainRow = memo(({ entry, dac, hasGone, onOpen }: Props) => {
  const theme = useTheme();
  const styles = stylesOf(theme);
  const { text_03 } = theme.colors;
  const isOpening = useAppSelector((state) => isOpeningTrain(state, entry));
  const shown = describeTrain(entry, dac, useAppSelector(getCurrentLanguage));

  return (
    <Pressable
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
      onPress={() => isOpening || onOpen(entry)}
      accessibilityRole="button"
      accessibilityLabel={shown.spoken}
      aria-busy={isOpening}
      testID="stations.board.train"
    >
      <Past isPast={hasGone}>
        <Train entry={entry} shown={shown} />
      </Past>
      <View style={styles.end}>
        {isOpening ? (
          <ActivityIndicator size={20} color={text_03} aria-hidden />
        ) : (
          <Icon name={IconKeys.ARROW_RIGHT} size={12} color={text_03} flat />
        )}
      </View>
    </Pressable>
  );
});
