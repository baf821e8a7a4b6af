import { hideToast, showToast } from './shownToast';
import { ToastHost as BannerHost } from './ToastHost';
import type { Toasts } from './types';

export type { ToastOptions } from './types';

const toasts: Toasts = { toast: { show: showToast, hide: hideToast }, ToastHost: BannerHost };

export const { toast, ToastHost } = toasts;
