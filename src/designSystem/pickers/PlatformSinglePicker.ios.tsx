import { useEffect } from 'react';
import { ActionSheetIOS } from 'react-native';
import type { PlatformSinglePickerProps } from './singlePickerProps';

/** The phone's own sheet of choices. */
export function PlatformSinglePicker<Value>({
  title,
  items,
  visible,
  onSelect,
}: PlatformSinglePickerProps<Value>) {
  useEffect(() => {
    if (!visible) return;
    ActionSheetIOS.showActionSheetWithOptions(
      { title, options: items.map(({ label }) => label) },
      (position) => {
        const item = items[position];
        if (item) onSelect(item.value);
      },
    );
  }, [visible, items, onSelect, title]);
  return null;
}
