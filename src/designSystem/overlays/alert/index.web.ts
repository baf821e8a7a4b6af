import { AlertHost as DialogHost } from './AlertHost';
import type { Alerts } from './types';
import { showAlert } from './waitingAlerts';

export type { AlertButton, AlertOptions } from './types';

const alerts: Alerts = { alert: showAlert, AlertHost: DialogHost };

export const { alert, AlertHost } = alerts;
