import { AlertHost as DialogHost } from './AlertHost';
import type { Alerts } from './types';
import { dismissAll, showAlert } from './waitingAlerts';

export type { AlertButton, AlertOptions } from './types';

const alerts: Alerts = { alert: showAlert, dismissAlerts: dismissAll, AlertHost: DialogHost };

export const { alert, dismissAlerts, AlertHost } = alerts;
