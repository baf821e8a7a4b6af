// Animations that the phone runs by itself. Only where they end is kept.
import { emit, run } from '../engine';
import { host } from '../host';

type Config = { type: string; toValue?: number; frames?: number[]; iterations?: number };
type Done = (result: { finished: boolean; value: number }) => void;

const springMs = 500;
const frameMs = 1000 / 60;

const values = new Map<number, number>();
const listenedTo = new Set<number>();
const running = new Map<number, { isEndless: boolean; end: (isFinished: boolean) => void }>();

/** A sign that turns for ever does not count. */
export const isAtRest = () => [...running.values()].every(({ isEndless }) => isEndless);

function setValue(tag: number, value: number) {
  values.set(tag, value);
  if (listenedTo.has(tag)) emit('onAnimatedValueUpdate', { tag, value });
}

const module = {
  createAnimatedNode: (tag: number, { type, value }: { type: string; value?: number }) => {
    if (type === 'value') values.set(tag, value ?? 0);
  },
  setAnimatedNodeValue: setValue,
  getValue: (tag: number, done: (value: number) => void) => done(values.get(tag) ?? 0),
  startListeningToAnimatedNodeValue: (tag: number) => void listenedTo.add(tag),
  stopListeningToAnimatedNodeValue: (tag: number) => void listenedTo.delete(tag),

  startAnimatingNode: (id: number, tag: number, config: Config, done: Done) => {
    const from = values.get(tag) ?? 0;
    const to = config.toValue ?? from;
    const { frames } = config;
    const isEndless = config.iterations === -1;
    const end = (finished: boolean) => {
      if (!running.delete(id)) return;
      const progress = frames?.at(-1) ?? 1;
      if (finished) setValue(tag, from + (to - from) * progress);
      run(done, { finished, value: values.get(tag) ?? to });
    };
    running.set(id, { isEndless, end });
    if (!isEndless) host.setTimeout(() => end(true), frames ? frames.length * frameMs : springMs);
  },
  stopAnimation: (id: number) => running.get(id)?.end(false),
};

/** In their order: what Android is told in one list, each by its number and with so many arguments. */
const operations: [method: string, takes: number][] = [
  ['createAnimatedNode', 2],
  ['updateAnimatedNodeConfig', 2],
  ['getValue', 1],
  ['startListeningToAnimatedNodeValue', 1],
  ['stopListeningToAnimatedNodeValue', 1],
  ['connectAnimatedNodes', 2],
  ['disconnectAnimatedNodes', 2],
  ['startAnimatingNode', 3],
  ['stopAnimation', 1],
  ['setAnimatedNodeValue', 2],
  ['setAnimatedNodeOffset', 2],
  ['flattenAnimatedNodeOffset', 1],
  ['extractAnimatedNodeOffset', 1],
  ['connectAnimatedNodeToView', 2],
  ['disconnectAnimatedNodeFromView', 2],
  ['restoreDefaultValues', 1],
  ['dropAnimatedNode', 1],
  ['addAnimatedEventToView', 3],
  ['removeAnimatedEventFromView', 3],
  ['addListener', 1],
  ['removeListeners', 1],
];

/** A list holds no functions: these answers are events. */
const answers: Record<string, (id: number) => (answer: never) => void> = {
  getValue: (tag) => (value) => void emit('onNativeAnimatedModuleGetValue', { tag, value }),
  startAnimatingNode: (animationId) => (result: object) =>
    void emit('onNativeAnimatedModuleAnimationFinished', [{ animationId, ...result }]),
};

function queueAndExecuteBatchedOperations(list: unknown[]) {
  const given = [...list];
  while (given.length > 0) {
    const [method, takes] = operations[Number(given.shift()) - 1] ?? ['', 0];
    const ownGiven = given.splice(0, takes);
    const call = (module as Record<string, unknown>)[method] as ((...all: unknown[]) => void) | undefined;
    call?.(...ownGiven, answers[method]?.(Number(ownGiven[0])));
  }
}

export const animations = {
  NativeAnimatedModule: { ...module, queueAndExecuteBatchedOperations },
  NativeAnimatedTurboModule: { ...module, queueAndExecuteBatchedOperations },
};
