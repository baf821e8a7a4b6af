import type { ComponentType } from 'react';

export type AlertButton = {
  text: string;
  style?: 'default' | 'cancel' | 'destructive';
  onPress?: () => void;
};

export type AlertOptions = {
  /** Whether a press outside or the back button closes it too; `onDismiss` then tells. */
  cancelable?: boolean;
  onDismiss?: () => void;
};

export type Alerts = {
  /** The system's dialog. Without buttons it has one that says "Ok". */
  alert(title: string, message?: string, buttons?: AlertButton[], options?: AlertOptions): void;
  /** Leaves them all without an answer. Only those that the app draws: the system's stay until they are answered. */
  dismissAlerts(): void;
  /** Draws the dialogs where the system has none; mounted once, inside the theme. */
  AlertHost: ComponentType;
};
