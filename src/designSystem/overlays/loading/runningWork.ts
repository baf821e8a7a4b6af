import { observable } from '@/platform/observable';

const NOTHING = { count: 0, text: undefined };

export const runningWork = observable<{ count: number; text?: string }>(NOTHING);

export function showLoading(text?: string): void {
  const running = runningWork.get();
  runningWork.set({ count: running.count + 1, text: text ?? running.text });
}

export function hideLoading(): void {
  const { count, text } = runningWork.get();
  runningWork.set(count > 1 ? { count: count - 1, text } : NOTHING);
}
