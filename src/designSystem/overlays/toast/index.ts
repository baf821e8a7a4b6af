import { hideToastBanner, showToastBanner } from './shownToast';
import { ToastHost as BannerHost } from './ToastHost';
import type { Toasts } from './types';

export type { ToastOptions } from './types';

const toasts: Toasts = { toast: { show: showToastBanner, hide: hideToastBanner }, ToastHost: BannerHost };

export const { toast, ToastHost } = toasts;
