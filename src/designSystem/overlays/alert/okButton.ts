import { translate } from '@/i18n/translate';
import type { AlertButton } from './types';

/** An alert always has a way out. */
export const orOkButton = (buttons: AlertButton[] = []): AlertButton[] =>
  buttons.length > 0 ? buttons : [{ text: translate('global.buttons.ok') }];
