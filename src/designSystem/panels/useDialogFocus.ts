import type { RefObject } from 'react';
import type { View } from 'react-native';

/** On phones a screen reader finds the dialog by itself, and there is no Escape key. */
export function useDialogFocus(_dialog: RefObject<View | null>, _onEscape?: () => void): void {}
