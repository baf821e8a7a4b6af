/*
 * Lays out the saved places and turns touches on them into journeys, edits and an options panel. A
 * finger is followed by the table itself: the touch hook reports where it began and ended, the
 * gesture rules name what that means, and one function acts on the result. Presses on a tile's own
 * buttons enter that same function. With a screen reader on, the table's handlers are dropped and
 * the tiles take over. The only state held here is the tile whose options were asked for.
 */
import { useState } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { useTheme } from '@/designSystem/theme/ThemeContext';
import { fonts } from '@/designSystem/typography/fonts';
import { H15 } from '@/designSystem/typography/text';
import type { Location } from '@/features/RoutePlanner/records';
import { translate } from '@/i18n/translate';
import { screenHeight, useWindowSize } from '@/platform/device';
import { isScreenReaderEnabled } from '@/store/app/selectors';
import { useAppSelector } from '@/store/hooks';
import type { SavedLocation } from '../../records';
import { readGesture, type TableGesture } from '../../rules/tableGesture';
import { getItemsLayouts, getTutorialDrag, MARGIN_TOUCH_TABLE } from '../../rules/tableLayout';
import { Tooltip } from '../tutorial/Tooltip';
import { TouchTableTutorialArc } from '../tutorial/TouchTableTutorialArc';
import { OptionsModal } from './OptionsModal';
import { Tile } from './Tile';
import { TouchTableArc } from './TouchTableArc';
import { useTableTouch } from './useTableTouch';

type TouchTableProps = {
  items: readonly SavedLocation[];
  /** Shows how to drag, as soon as two tiles hold places. */
  showTutorial: boolean;
  onTutorialEnd: () => void;
  /**
   * Gets true when a touch begins, and false when it is released or taken away.
   */
  onTouchChange: (isTouched: boolean) => void;
  /**
   * Runs only for a tile that holds a place; a press on an empty one leads to
   * navigateToSetFavoriteLocation instead.
   */
  openRoutePlannerOnTilePress: (destination: Location) => void;
  onPlanBetween: (departure: Location, destination: Location) => void;
  navigateToSetFavoriteLocation: (tile: SavedLocation) => void;
  deleteFavorites: (tile: SavedLocation) => void;
};

/** The favourite places as tiles: a tap plans a journey to one, a drag plans one between two. */
export function TouchTable(props: TouchTableProps) {
  const { items, navigateToSetFavoriteLocation, deleteFavorites } = props;
  const isScreenReaderOn = useAppSelector(isScreenReaderEnabled);
  // Worked out anew at each draw, so a change of the window's width moves the tiles at once.
  const layout = getItemsLayouts(items, { width: useWindowSize().width, height: screenHeight() });
  // False or empty when there is nothing to demonstrate, and then neither the hand nor the tooltip
  // is drawn.
  const tutorialItems = props.showTutorial && getTutorialDrag(layout);
  // The owner stays, so that the panel keeps its title while it leaves.
  const [options, setOptions] = useState<{ optionsOwner: SavedLocation; isOptionsModal: boolean }>();

  // Does nothing when no tutorial shows, so callers need not check first.
  const stopTutorial = () => tutorialItems && props.onTutorialEnd();
  // Any attempt ends the tutorial, even one that comes to no gesture. A swipe passes on two
  // places, options opens the panel, and what remains is a press: with a place it plans a journey,
  // without one it asks for a place.
  const follow = (gesture: TableGesture | undefined) => {
    stopTutorial();
    if (!gesture) return;
    if (gesture.kind === 'swipe') props.onPlanBetween(gesture.departure, gesture.destination);
    else if (gesture.kind === 'options') setOptions({ optionsOwner: gesture.tile, isOptionsModal: true });
    else if (gesture.tile.location) props.openRoutePlannerOnTilePress(gesture.tile.location);
    else navigateToSetFavoriteLocation(gesture.tile);
  };

  const { touch, currentPosition, handlers } = useTableTouch(layout, {
    onTouchChange: (isTouched) => {
      // The tutorial ends as the finger lands, so its moving hand and line do not compete with the
      // traveller's own.
      if (isTouched) stopTutorial();
      props.onTouchChange(isTouched);
    },
    // The hook clears its touch before it calls this, so the highlight and line are already on
    // their way out when a new screen opens. Both points are measured from the table's corner, as
    // the layout's cells are.
    onRelease: (start, end) => follow(readGesture(layout, start, end)),
  });
  // A drag must start from a tile with a place. From A to C, C is marked as reached; from an empty
  // tile nothing is, and the line stays hidden. If C itself is empty it is still marked, but the
  // line hides, as there is no place to travel to.
  const draggedTo = touch?.startItem?.location && touch.currentItem;

  // With box-only the table's view takes each touch and the tiles under it take none, so one
  // responder sees the whole drag. A screen reader needs the tiles themselves, hence auto and no
  // handlers. Tiles are matched by identity, not by id, so the layout has to hand out the same
  // objects from one draw to the next.
  return (
    <>
      {items.length === 0 && <NoFavorites />}
      <View
        style={[styles.table, withoutBrowserGestures, { width: layout.width, height: layout.height }]}
        pointerEvents={isScreenReaderOn ? 'auto' : 'box-only'}
        {...(!isScreenReaderOn && handlers)}
        testID="touchtable"
      >
        {layout.cells.map((cell) => (
          <Tile
            key={cell.tile.id}
            cell={cell}
            tableWidth={layout.width}
            isStartItem={cell.tile === touch?.startItem}
            isCurrentItem={cell.tile === draggedTo}
            onPress={() => follow({ kind: 'press', tile: cell.tile })}
            onOptions={isScreenReaderOn ? undefined : () => follow({ kind: 'options', tile: cell.tile })}
            onEdit={() => navigateToSetFavoriteLocation(cell.tile)}
            onRemove={() => deleteFavorites(cell.tile)}
          />
        ))}
        {touch && (
          <TouchTableArc
            startDotPosition={touch.startPosition}
            endDotPosition={currentPosition}
            isShowArc={Boolean(draggedTo?.location)}
          />
        )}
        {tutorialItems && !isScreenReaderOn && (
          <TouchTableTutorialArc
            startDotPosition={tutorialItems.startPosition}
            endDotPosition={tutorialItems.endPosition}
          />
        )}
      </View>
      {tutorialItems && isScreenReaderOn && <Tooltip text={translate('touchTable.tutorial')} />}
      {options && (
        <OptionsModal
          {...options}
          onRequestClose={() => setOptions({ ...options, isOptionsModal: false })}
          editCallback={navigateToSetFavoriteLocation}
          removeCallback={deleteFavorites}
        />
      )}
    </>
  );
}

const NoFavorites = () => (
  <H15 fontFamily={fonts.book} color={useTheme().colors.text_02} style={styles.noFavorites}>
    {translate('touchTable.noFavorites')}
  </H15>
);

/** A drag on the table neither scrolls the page nor selects its texts. */
const withoutBrowserGestures = { touchAction: 'none', userSelect: 'none' } as ViewStyle;

const styles = StyleSheet.create({
  table: { alignSelf: 'center', cursor: 'pointer' },
  noFavorites: { paddingVertical: 20, marginHorizontal: MARGIN_TOUCH_TABLE, textAlign: 'center' },
});
