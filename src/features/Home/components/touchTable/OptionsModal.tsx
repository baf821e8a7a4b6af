import { SlideDownPanel, SlideDownPanelDeleteSection } from '@/designSystem';
import { translate } from '@/i18n/translate';
import type { SavedLocation } from '../../records';
import { getTouchTableTileViewModel } from '../../rules/tiles';

type OptionsModalProps = {
  isOpen: boolean;
  optionsOwner: SavedLocation;
  onRequestClose: () => void;
  onEdit: (tile: SavedLocation) => void;
  onRemove: (tile: SavedLocation) => void;
};

/** Offers to remove or edit a tile. */
export function OptionsModal({ isOpen, optionsOwner, onRequestClose, onEdit, onRemove }: OptionsModalProps) {
  const closeAnd = (act: (tile: SavedLocation) => void) => () => {
    onRequestClose();
    act(optionsOwner);
  };
  return (
    <SlideDownPanel
      visible={isOpen}
      headerText={getTouchTableTileViewModel(optionsOwner).title}
      modalOnRequestClose={onRequestClose}
      disableBottomPadding
      slider={
        <SlideDownPanelDeleteSection
          deleteText={translate('touchTable.modalRemove')}
          onDeletePress={closeAnd(onRemove)}
          editText={translate('touchTable.modalEdit')}
          onEditPress={closeAnd(onEdit)}
        />
      }
    />
  );
}
