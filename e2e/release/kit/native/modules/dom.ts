// The parts of React Native that a phone has in C++.
import { run } from '../engine';
import { host } from '../host';
import { measuring } from '../renderer';

export const dom = {
  NativeDOMCxx: measuring,
  NativeMicrotasksCxx: { queueMicrotask: (work: () => void) => host.queueMicrotask(() => run(work)) },
  NativePerformanceCxx: { now: host.now },
};
