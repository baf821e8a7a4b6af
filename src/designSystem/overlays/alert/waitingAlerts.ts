import { observable } from '@/platform/observable';
import { orOkButton } from './okButton';
import type { AlertButton, AlertOptions, Alerts } from './types';

export type WaitingAlert = AlertOptions & {
  id: number;
  title: string;
  message?: string;
  buttons: AlertButton[];
};

/** The alerts nobody has answered yet. The first is on the screen. */
export const waitingAlerts = observable<readonly WaitingAlert[]>([]);

let lastId = 0;

export const showAlert: Alerts['alert'] = (title, message, buttons, options) => {
  lastId += 1;
  const alert = { ...options, id: lastId, title, message, buttons: orOkButton(buttons) };
  waitingAlerts.set([...waitingAlerts.get(), alert]);
};

/** Closes the alert, then does what the answer asks for. An alert is answered once. */
export function answerAlert(alert: WaitingAlert, answer?: () => void): void {
  const waiting = waitingAlerts.get();
  if (!waiting.includes(alert)) return;
  waitingAlerts.set(waiting.filter((other) => other !== alert));
  answer?.();
}

export function dismissAll(): void {
  for (const alert of waitingAlerts.get()) answerAlert(alert, alert.onDismiss);
}
