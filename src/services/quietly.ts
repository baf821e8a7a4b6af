import { debugLog } from '@/utils/debugLog';

/** Tells a service that only watches. No screen, search or logout fails because it did. */
export function quietly(tell: () => void): void {
  try {
    tell();
  } catch (failure) {
    debugLog.warn('A watching service failed', failure);
  }
}
