// Animations that the phone runs by itself. Only where they end is kept.
import { emit, run } from '../engine';
import { host } from '../host';

type Config = { type: string; toValue?: number; frames?: number[]; iterations?: number };
type Work = (...given: unknown[]) => void;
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

/** In the list there are no functions: what they would hear is told by events. */
const events: Record<string, (id: unknown) => (answer: never) => void> = {
  getValue: (tag) => (value) => void emit('onNativeAnimatedModuleGetValue', { tag, value }),
  startAnimatingNode: (animationId) => (result: object) =>
    void emit('onNativeAnimatedModuleAnimationFinished', [{ animationId, ...result }]),
};

/** Each step is its number, counted from one, and then what its method takes. */
function queueAndExecuteBatchedOperations(steps: unknown[]) {
  const { animationSteps, modules } = host.signatures;
  for (let at = 0; at < steps.length; ) {
    const method = animationSteps[Number(steps[at]) - 1];
    if (!method) throw new Error(`There is no animation step ${steps[at]}`);
    const parameters = modules.NativeAnimatedModule?.[method]?.parameters ?? [];
    const next = at + 1 + parameters.filter(({ isFunction }) => !isFunction).length;
    const given = steps.slice(at + 1, next);
    (module as Record<string, Work>)[method]?.(...given, events[method]?.(given[0]));
    at = next;
  }
}

const all = { ...module, queueAndExecuteBatchedOperations };

export const animations = { NativeAnimatedModule: all, NativeAnimatedTurboModule: all };
