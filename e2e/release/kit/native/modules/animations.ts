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

export const animations = { NativeAnimatedModule: module, NativeAnimatedTurboModule: module };
