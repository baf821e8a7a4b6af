import { createAction } from '@reduxjs/toolkit';
import type { AnalyticsEvent } from './analytics';
import { LOG_ANALYTICS_EVENT } from './constants';

export const logAnalyticsEvent = createAction<AnalyticsEvent>(LOG_ANALYTICS_EVENT);
