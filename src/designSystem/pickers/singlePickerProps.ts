type PickerItem<Value> = { label: string; value: Value };

export type PlatformSinglePickerProps<Value> = {
  title: string;
  items: readonly PickerItem<Value>[];
  visible: boolean;
  /** Marked when the picker is first shown. */
  selectedItem?: PickerItem<Value>;
  onSelect: (value: Value) => void;
  onCancel?: () => void;
  colorAccent?: string;
};
