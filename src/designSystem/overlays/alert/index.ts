import { Alert } from 'react-native';
import { orOkButton } from './okButton';
import type { Alerts } from './types';

export type { AlertButton, AlertOptions } from './types';

const alerts: Alerts = {
  alert: (title, message, buttons, options) => Alert.alert(title, message, orOkButton(buttons), options),
  dismissAlerts: () => {},
  AlertHost: () => null,
};

export const { alert, dismissAlerts, AlertHost } = alerts;
