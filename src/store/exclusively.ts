import { call } from 'typed-redux-saga';
import { storage } from '@/platform/storage';

/** While the worker runs, none under the same name does, not in another tab of the browser either. */
export function* exclusively(name: string, worker: () => Generator) {
  let leave = () => {};
  const hasLeft = new Promise<void>((resolve) => {
    leave = resolve;
  });
  const enter = () =>
    new Promise<void>((resolve, reject) => {
      const stay = () => {
        resolve();
        return hasLeft;
      };
      storage.exclusively(name, stay).catch(reject);
    });

  try {
    yield* call(enter);
    yield* call(worker);
  } finally {
    leave();
  }
}
