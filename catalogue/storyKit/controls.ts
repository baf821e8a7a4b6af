/** A property that can be changed beside the story. It travels as text, in the page's address. */
export type Control<Value = unknown> = {
  kind: 'flag' | 'text' | 'number' | 'choice' | 'colour';
  initial: string;
  choices?: readonly string[];
  read: (text: string) => Value;
};

export type Controls = Readonly<Record<string, Control>>;

export type ValuesOf<SomeControls extends Controls> = {
  [Label in keyof SomeControls]: SomeControls[Label] extends Control<infer Value> ? Value : never;
};

/** The values of the controls as the settings hold them, each under its label. */
export const readControls = <SomeControls extends Controls>(
  controls: SomeControls,
  settings: URLSearchParams,
  prefix = '',
) =>
  Object.fromEntries(
    Object.entries(controls).map(([label, { initial, read }]) => [
      label,
      read(settings.get(prefix + label) ?? initial),
    ]),
  ) as ValuesOf<SomeControls>;

export const flag = (initial: boolean): Control<boolean> => ({
  kind: 'flag',
  initial: String(initial),
  read: (text) => text === 'true',
});

export const text = (initial: string): Control<string> => ({ kind: 'text', initial, read: (value) => value });

export const number = (initial: number): Control<number> => ({
  kind: 'number',
  initial: String(initial),
  read: Number,
});

export const choice = <const Choice extends string>(
  choices: readonly Choice[],
  initial: NoInfer<Choice>,
): Control<Choice> => ({
  kind: 'choice',
  initial,
  choices,
  read: (value) => choices.find((one) => one === value) ?? initial,
});

export const colour = (initial: string): Control<string> => ({
  kind: 'colour',
  initial,
  read: (value) => value,
});

/** A record, written as JSON; while it is half typed it counts as empty. */
export const object = <Value extends object>(initial: Value): Control<Partial<Value>> => ({
  kind: 'text',
  initial: JSON.stringify(initial),
  read: (value) => {
    try {
      return JSON.parse(value);
    } catch {
      return {};
    }
  },
});
