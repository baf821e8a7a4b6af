/*
 * A bottom panel for one tile: its title as the header, a delete button and an edit button. Both
 * buttons go through the same helper, which asks the owner to close and then hands the tile to the
 * chosen callback. The panel keeps no state of its own.
 */
import { SlideDownPanel } from '@/designSystem/panels/SlideDownPanel';
import { SlideDownPanelDeleteSection } from '@/designSystem/panels/SlideDownPanelDeleteSection';
import { translate } from '@/i18n/translate';
import type { SavedLocation } from '../../records';
import { getTouchTableTileViewModel } from '../../rules/tiles';

type OptionsModalProps = {
  isOptionsModal: boolean;
  optionsOwner: SavedLocation;
  onRequestClose: () => void;
  editCallback: (tile: SavedLocation) => void;
  removeCallback: (tile: SavedLocation) => void;
};

/** Offers to remove or edit a tile. */
export function OptionsModal({
  isOptionsModal,
  optionsOwner,
  onRequestClose,
  editCallback,
  removeCallback,
}: OptionsModalProps) {
  // Builds a press handler. The close request goes out first, so the panel is already told to
  // leave when the callback opens another screen or deletes the tile.
  const closeAnd = (act: (tile: SavedLocation) => void) => () => {
    onRequestClose();
    act(optionsOwner);
  };
  return (
    <SlideDownPanel
      visible={isOptionsModal}
      headerText={getTouchTableTileViewModel(optionsOwner).title}
      modalOnRequestClose={onRequestClose}
      disableBottomPadding
      slider={
        <SlideDownPanelDeleteSection
          deleteText={translate('touchTable.modalRemove')}
          onDeletePress={closeAnd(removeCallback)}
          editText={translate('touchTable.modalEdit')}
          onEditPress={closeAnd(editCallback)}
        />
      }
    />
  );
}
