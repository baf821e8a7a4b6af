import { translate } from '@/i18n/translate';
import { type AlertButton, alert } from '../overlays/alert';

export type AlertPromiseButton<Answer extends string = string> = Omit<AlertButton, 'onPress'> & {
  value: Answer;
};
export type AlertPromiseOptions = { cancelable: boolean; continueOnDismiss?: boolean };

/**
 * Asks in the phone's own dialog and answers with the value of the pressed button. Where the dialog can be
 * left without one, that counts as "cancel", or as "continue" with `continueOnDismiss`.
 */
export function AlertPromise<Answer extends string>(
  title: string,
  message: string | undefined,
  buttons: readonly AlertPromiseButton<Answer>[] = [],
  { cancelable, continueOnDismiss = false }: AlertPromiseOptions,
): Promise<Answer | 'continue' | 'cancel'> {
  return new Promise((resolve) => {
    const onDismiss = () => resolve(continueOnDismiss ? 'continue' : 'cancel');
    const answers = buttons.map(({ value, ...button }) => ({ ...button, onPress: () => resolve(value) }));
    const onlyOk = { text: translate('global.buttons.ok'), onPress: onDismiss };
    alert(title, message, answers.length > 0 ? answers : [onlyOk], { cancelable, onDismiss });
  });
}
