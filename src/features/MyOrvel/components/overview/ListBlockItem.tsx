/*
 * A menu row puts together an optional icon, a title with an optional count, an optional second
 * line and an arrow. Its index tells the cell whether it is the first of its list.
 */
import { Image, StyleSheet, View } from 'react-native';
import { H13, H16, spacing, useTheme } from '@/designSystem';
import type { OverviewListItem } from '../../rules/overview';
import { Cell, CellArrow } from '../Cell';
import { CountBadge } from './CountBadge';

/** A row of a menu, which leads on to another screen. */
export function ListBlockItem(props: OverviewListItem & { index: number }) {
  // A missing badge counts as 0, and the count is drawn only above 0.
  const { title, subtext, icon, badge = 0, index } = props;
  const { colors } = useTheme();
  // The hook above has to run before this return, as React needs the same hooks on each render.
  if (props.hidden) return null;
  return (
    <Cell
      isFirst={index === 0}
      onPress={props.onPress}
      accessibilityLabel={props.accessibilityLabel ?? (subtext ? `${title} ${subtext}` : title)}
      accessibilityHint={props.accessibilityHint}
    >
      {icon ? <Image source={icon} style={styles.icon} aria-hidden /> : null}
      <View style={styles.texts}>
        <View style={styles.line}>
          <H16 style={styles.title} color={colors.text_01}>
            {title}
          </H16>
          {badge > 0 && <CountBadge count={badge} color={colors.interactive_01} />}
        </View>
        {subtext ? <H13 color={colors.text_03}>{subtext}</H13> : null}
      </View>
      <CellArrow />
    </Cell>
  );
}

/**
 * The title may shrink, so a long one wraps and leaves the count its place on the line.
 */
const styles = StyleSheet.create({
  icon: { width: 20, height: 20 },
  texts: { flex: 1 },
  line: { flexDirection: 'row', alignItems: 'center', gap: spacing['spacing-03'] },
  title: { flexShrink: 1 },
});
