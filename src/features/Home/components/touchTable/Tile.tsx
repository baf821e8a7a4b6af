/*
 * Draws one cell of the table as an absolutely placed face with two pressable parts: the texts,
 * and a narrow strip with dots. The cell and the table's width give the face its frame, the two
 * highlight flags give its colours, and the view model of the tile gives its words. It holds no
 * state: presses and accessibility actions go straight to the callbacks in the props.
 */
import { type AccessibilityActionEvent, Pressable, StyleSheet, View } from 'react-native';
import { DotsIcon } from '@/designSystem/icons/DotsIcon';
import { spacing } from '@/designSystem/theme/spacing';
import type { Theme } from '@/designSystem/theme/types';
import { type Themed, withTheme } from '@/designSystem/theme/withTheme';
import { fonts } from '@/designSystem/typography/fonts';
import { H13, H15 } from '@/designSystem/typography/text';
import { translate, withColon } from '@/i18n/translate';
import { type Cell, TILE_GAP } from '../../rules/tableLayout';
import { getTouchTableTileViewModel } from '../../rules/tiles';

type TileProps = {
  cell: Cell;
  /**
   * Must be the width of the layout that placed the cell, since it decides which cells touch the
   * right edge.
   */
  tableWidth: number;
  /** The touch began here. */
  isStartItem: boolean;
  /** A drag has got here. */
  isCurrentItem: boolean;
  onPress: () => void;
  onEdit: () => void;
  onRemove: () => void;
  /** Left out for a phone's screen reader, which offers to edit and remove by itself. */
  onOptions?: () => void;
};

const createStyles = ({ colors, shadows }: Theme) =>
  StyleSheet.create({
    face: {
      position: 'absolute',
      flexDirection: 'row',
      borderWidth: 1,
      borderRadius: 8,
      borderColor: colors.primary_01,
      backgroundColor: colors.touchtable_tile_ui_01,
      ...shadows.touchtable_item_shadow_01,
    },
    start: { backgroundColor: colors.touchtable_tile_selected_ui_01 },
    current: { backgroundColor: colors.touchtable_tile_selected_ui_02 },
    texts: { flex: 1, justifyContent: 'center', paddingLeft: spacing['spacing-04'], borderRadius: 8 },
    options: { width: 30, justifyContent: 'center', borderRadius: 8 },
  });

/** Half a gap towards a neighbour. */
const getLeftAndRightMargin = ({ x, width }: Cell, tableWidth: number) => ({
  left: x > 0 ? TILE_GAP / 2 : 0,
  right: x + width < tableWidth ? TILE_GAP / 2 : 0,
});

/** The face of a cell, with a whole gap below it. */
function frameOf(cell: Cell, tableWidth: number) {
  // In a table 200 wide, a cell at x 0 with width 100 gets 0 on the left and half a gap on the
  // right, and its neighbour at x 100 gets the reverse. Together the halves make one whole gap,
  // while the outer edges stay flush with the table.
  const { left, right } = getLeftAndRightMargin(cell, tableWidth);
  // The height loses a gap in the bottom row too, so the lowest faces end one gap above the bottom
  // of their cells.
  return {
    top: cell.y,
    height: cell.height - TILE_GAP,
    left: cell.x + left,
    width: cell.width - left - right,
  };
}

/** One favourite place. Its buttons serve the keyboard and screen readers; fingers are the table's business. */
export const Tile = withTheme(createStyles, (props: TileProps & Themed<typeof createStyles>) => {
  const { cell, isStartItem, isCurrentItem, onOptions, styles } = props;
  // Either state darkens or lightens the background, so title, description and dots change colour
  // with it to stay readable.
  const highlight = isStartItem || isCurrentItem;
  const { text_01, text_02, ui_01, ui_02, primary_01 } = props.theme.colors;
  const { title, description, accessibilityLabel, accessibilityHint } = getTouchTableTileViewModel(cell.tile);
  // Serves twice: as the label of the edit action, and before the title as the label of the dots.
  const edit = translate('home.accessibility.editFavoriteLocationHint');

  // The names must match those listed in accessibilityActions below, and any other name is
  // ignored.
  const handleA11yActions = ({ nativeEvent: { actionName } }: AccessibilityActionEvent) => {
    if (actionName === 'edit') props.onEdit();
    if (actionName === 'delete') props.onRemove();
  };

  // Later styles win, so a tile that is both start and current, as at the first touch, takes the
  // start colour. An empty description draws no second line. Without onOptions the dots stay
  // visible but are hidden from screen readers.
  return (
    <View
      style={[
        styles.face,
        frameOf(cell, props.tableWidth),
        isCurrentItem && styles.current,
        isStartItem && styles.start,
      ]}
      testID={`touchtable.item.${cell.tile.id}`}
    >
      <Pressable
        style={styles.texts}
        onPress={props.onPress}
        accessibilityRole="button"
        accessibilityLabel={accessibilityLabel}
        accessibilityHint={accessibilityHint}
        accessibilityActions={[
          { name: 'edit', label: edit },
          { name: 'delete', label: translate('home.accessibility.deleteFavoriteLocationHint') },
        ]}
        onAccessibilityAction={handleA11yActions}
      >
        <H15
          fontFamily={fonts.medium}
          color={highlight ? ui_01 : text_01}
          numberOfLines={1}
          allowFontScaling={false}
          testID="touchtable.item.title"
        >
          {title}
        </H15>
        {description ? (
          <H13
            fontFamily={fonts.book}
            color={highlight ? ui_02 : primary_01}
            numberOfLines={1}
            allowFontScaling={false}
          >
            {description}
          </H13>
        ) : null}
      </Pressable>
      <Pressable
        style={styles.options}
        onPress={onOptions}
        aria-hidden={!onOptions}
        accessibilityRole="button"
        accessibilityLabel={`${withColon(edit)} ${title}`}
        testID="touchtable.item.options"
      >
        <DotsIcon color={highlight ? ui_02 : text_02} />
      </Pressable>
    </View>
  );
});
