import { observable } from '@/platform/observable';

export type LoggedAction = { id: number; text: string };

/** What the story's components have reported, latest first. */
export const actionLog = observable<readonly LoggedAction[]>([]);

const isPlain = (value: unknown) => ['string', 'number', 'boolean'].includes(typeof value);

/** A handler that notes its name, and what plain values it was given, beside the story. */
export const action =
  (name: string) =>
  (...details: unknown[]): void => {
    const actions = actionLog.get();
    const text = [name, ...details.filter(isPlain)].join(' ');
    actionLog.set([{ id: (actions[0]?.id ?? 0) + 1, text }, ...actions].slice(0, 20));
  };
