import { Pressable, StyleSheet, View } from 'react-native';
import { DotsIcon, fonts, H13, H15, spacing, type Theme, type Themed, withTheme } from '@/designSystem';
import { translate } from '@/i18n/translate';
import { type Cell, TILE_GAP } from '../../rules/tableLayout';
import { getTouchTableTileViewModel } from '../../rules/tiles';

type TileProps = {
  cell: Cell;
  tableWidth: number;
  /** Where the touch began, or where the finger has got to. */
  highlight?: 'start' | 'current';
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

/** The face of a cell: it leaves half a gap towards a neighbour, and a whole one below. */
const frameOf = ({ x, y, width, height }: Cell, tableWidth: number) => ({
  top: y,
  height: height - TILE_GAP,
  left: x && x + TILE_GAP / 2,
  width: width < tableWidth ? width - TILE_GAP / 2 : width,
});

/** One favourite place. Its buttons serve the keyboard and screen readers; fingers are the table's business. */
export const Tile = withTheme(createStyles, (props: TileProps & Themed<typeof createStyles>) => {
  const { cell, highlight, onOptions, styles } = props;
  const { text_01, text_02, ui_01, ui_02, primary_01 } = props.theme.colors;
  const { title, description, accessibilityLabel, accessibilityHint } = getTouchTableTileViewModel(cell.tile);
  const edit = translate('home.accessibility.editFavoriteLocationHint');

  return (
    <View
      style={[styles.face, frameOf(cell, props.tableWidth), highlight && styles[highlight]]}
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
        onAccessibilityAction={({ nativeEvent: { actionName } }) => {
          if (actionName === 'edit') props.onEdit();
          if (actionName === 'delete') props.onRemove();
        }}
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
        accessibilityLabel={`${edit}: ${title}`}
        testID="touchtable.item.options"
      >
        <DotsIcon color={highlight ? ui_02 : text_02} />
      </Pressable>
    </View>
  );
});
