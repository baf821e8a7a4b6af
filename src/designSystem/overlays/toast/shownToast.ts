import { observable } from '@/platform/observable';
import type { ToastOptions } from './types';

const DURATION_MS = 2000;

export const shownToast = observable<{ text: string; options: ToastOptions } | null>(null);

let end: ReturnType<typeof setTimeout> | undefined;

export function hideToastBanner(): void {
  clearTimeout(end);
  shownToast.set(null);
}

export function showToastBanner(text: string, options: ToastOptions = {}): void {
  clearTimeout(end);
  shownToast.set({ text, options });
  end = setTimeout(hideToastBanner, options.duration ?? DURATION_MS);
}
