import { translate } from '@/i18n/translate';
import { isIos } from '@/platform/device';
import { type AlertButton, alert } from '.';

/** Offers up to three ways on, and to take none. Android's dialog has no room for a fourth button, and closes at a press beside it. */
export function offerChoices(title: string, message: string, choices: AlertButton[]): void {
  const cancel: AlertButton = { text: translate('global.buttons.cancel'), style: 'cancel' };
  alert(title, message, isIos ? [cancel, ...choices] : choices, { cancelable: true });
}
