// The kinds of objects that Expo's native side shares with the script.
import { run } from './engine';

type Listener = (...told: unknown[]) => void;

export class EventEmitter {
  #listeners = new Map<string, Set<Listener>>();
  /** A module of the script may want to know when somebody begins and ends to listen. */
  startObserving?: (event: string) => void;
  stopObserving?: (event: string) => void;

  #of(event: string): Set<Listener> {
    const listeners = this.#listeners.get(event) ?? new Set();
    this.#listeners.set(event, listeners);
    return listeners;
  }

  addListener(event: string, listener: Listener) {
    const listeners = this.#of(event);
    if (listeners.size === 0) this.startObserving?.(event);
    listeners.add(listener);
    return { remove: () => this.removeListener(event, listener) };
  }

  removeListener(event: string, listener: Listener) {
    const listeners = this.#of(event);
    if (listeners.delete(listener) && listeners.size === 0) this.stopObserving?.(event);
  }

  removeAllListeners(event: string) {
    this.#of(event).clear();
  }

  emit(event: string, ...told: unknown[]) {
    for (const listener of [...this.#of(event)]) run(listener, ...told);
  }

  listenerCount(event: string) {
    return this.#of(event).size;
  }
}

export class NativeModule extends EventEmitter {}

export class SharedObject extends EventEmitter {
  release() {}
}

export class SharedRef extends SharedObject {}

/** The modules that the script has asked for. */
export const expoModules = new Map<string, NativeModule | undefined>();

/** An event for those of the script who listen to the module. */
export const emitFrom = (module: string, event: string, told: object) =>
  expoModules.get(module)?.emit(event, told);
