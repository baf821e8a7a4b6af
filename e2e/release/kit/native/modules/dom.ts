// The parts of React Native that a phone has in C++.
import { run } from '../engine';
import { host } from '../host';
import { getParentNode, isConnected, measuring } from '../renderer';

export const dom = {
  NativeDOMCxx: { ...measuring, getParentNode, isConnected },
  NativeMicrotasksCxx: { queueMicrotask: (work: () => void) => host.queueMicrotask(() => run(work)) },
  NativePerformanceCxx: { now: host.now },
};
