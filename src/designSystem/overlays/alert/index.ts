import { Alert } from 'react-native';
import { whenInSight } from '@/platform/appState/whenInSight';
import { orOkButton } from './okButton';
import type { Alerts } from './types';

export type { AlertButton, AlertOptions } from './types';

const alerts: Alerts = {
  // One that is asked for in the background never appears, and whoever waits for its answer would wait for good.
  alert: (title, message, buttons, options) =>
    whenInSight(() => Alert.alert(title, message, orOkButton(buttons), options)),
  dismissAlerts: () => {},
  AlertHost: () => null,
};

export const { alert, dismissAlerts, AlertHost } = alerts;
