// React's work comes in pieces, which the phone runs between its own.
import { run } from './engine';
import { host } from './host';

type Piece = (isOverdue: boolean) => unknown;
type Task = { next: Piece | undefined };

const normal = 3;
const sliceMs = 10;
let sliceEnd = 0;
let currentPriority = normal;

function runNextPiece(task: Task, priority: number) {
  const piece = task.next;
  if (!piece) return;
  const before = currentPriority;
  currentPriority = priority;
  sliceEnd = host.now() + sliceMs;
  const rest = run(piece, false);
  currentPriority = before;
  // It may have been cancelled by itself.
  if (task.next !== piece) return;
  task.next = typeof rest === 'function' ? (rest as Piece) : undefined;
  if (task.next) host.soon(() => runNextPiece(task, priority));
}

Object.assign(globalThis, {
  nativeRuntimeScheduler: {
    unstable_ImmediatePriority: 1,
    unstable_UserBlockingPriority: 2,
    unstable_NormalPriority: normal,
    unstable_LowPriority: 4,
    unstable_IdlePriority: 5,
    unstable_now: host.now,
    unstable_shouldYield: () => host.now() > sliceEnd,
    unstable_requestPaint: () => {},
    unstable_getCurrentPriorityLevel: () => currentPriority,
    unstable_scheduleCallback: (priority: number, work: Piece): Task => {
      const task = { next: work };
      host.soon(() => runNextPiece(task, priority));
      return task;
    },
    unstable_cancelCallback: (task: Task) => {
      task.next = undefined;
    },
  },
});
