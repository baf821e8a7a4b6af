import { Image, Pressable, StyleSheet, View } from 'react-native';
import { H13, H16, Icon, IconKeys, spacing, type Theme, type Themed, withTheme } from '@/designSystem';
import type { OverviewListItem } from '../../rules/overview';
import { CountBadge } from './CountBadge';

type ListBlockItemProps = OverviewListItem & { index: number };

const createStyles = ({ colors }: Theme) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: spacing['spacing-04'],
      minHeight: 55,
      paddingHorizontal: spacing['spacing-05'],
      paddingVertical: spacing['spacing-04'],
      borderBottomWidth: 1,
      borderColor: colors.cell_separator_01,
      backgroundColor: colors.cell_background_ui_01,
    },
    first: { borderTopWidth: 1 },
    pressed: { backgroundColor: colors.disabled_01 },
    icon: { width: 20, height: 20 },
    texts: { flex: 1 },
    line: { flexDirection: 'row', alignItems: 'center', gap: spacing['spacing-03'] },
    title: { flexShrink: 1, color: colors.text_01 },
    subtext: { color: colors.text_03 },
  });

/** A row of a menu, which leads on to another screen. */
export const ListBlockItem = withTheme(
  createStyles,
  (props: ListBlockItemProps & Themed<typeof createStyles>) => {
    const { title, subtext, icon, badge = 0, index, styles, theme } = props;
    if (props.hidden) return null;
    return (
      <Pressable
        style={({ pressed }) => [styles.row, index === 0 && styles.first, pressed && styles.pressed]}
        onPress={props.onPress}
        accessibilityRole="button"
        accessibilityLabel={props.accessibilityLabel ?? (subtext ? `${title} ${subtext}` : title)}
        accessibilityHint={props.accessibilityHint}
      >
        {icon ? <Image source={icon} style={styles.icon} aria-hidden /> : null}
        <View style={styles.texts}>
          <View style={styles.line}>
            <H16 style={styles.title}>{title}</H16>
            {badge > 0 && <CountBadge count={badge} color={theme.colors.interactive_01} />}
          </View>
          {subtext ? <H13 style={styles.subtext}>{subtext}</H13> : null}
        </View>
        <Icon name={IconKeys.ARROW_RIGHT} size={16} color={theme.colors.text_03} flat />
      </Pressable>
    );
  },
);
