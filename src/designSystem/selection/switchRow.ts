import { isAndroid } from '@/platform/device';

/** Whether a row with a switch is pressed as a whole. On Android it would take touches that are meant for scrolling. */
export const isSwitchRowOneElement = (isScreenReaderOn: boolean): boolean => !isAndroid || isScreenReaderOn;
