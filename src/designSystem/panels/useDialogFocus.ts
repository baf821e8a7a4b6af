import type { RefObject } from 'react';
import type { ViewInstance } from 'react-native';

/** On phones a screen reader finds the dialog by itself, and there is no Escape key. */
export function useDialogFocus(_dialog: RefObject<ViewInstance | null>, _onEscape?: () => void): void {}
