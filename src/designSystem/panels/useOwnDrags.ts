import type { RefObject } from 'react';
import type { ViewInstance } from 'react-native';

/** On phones nothing scrolls under a panel. */
export const useOwnDrags = (_panel: RefObject<ViewInstance | null>) => {};
