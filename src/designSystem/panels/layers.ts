import type { ReactNode } from 'react';

export type Layer = { id: string; content: ReactNode };
export type Layers = ReturnType<typeof createLayers>;

/** What lies over the screens, lowest first. */
export function createLayers() {
  let layers: readonly Layer[] = [];
  const listeners = new Set<() => void>();
  const change = (next: readonly Layer[]) => {
    layers = next;
    for (const listener of listeners) listener();
  };

  return {
    all: () => layers,
    isEmpty: () => layers.length === 0,
    put: (layer: Layer) =>
      change(
        layers.some(({ id }) => id === layer.id)
          ? layers.map((present) => (present.id === layer.id ? layer : present))
          : [...layers, layer],
      ),
    remove: (id: string) => change(layers.filter((layer) => layer.id !== id)),
    subscribe: (listener: () => void) => {
      listeners.add(listener);
      return () => {
        listeners.delete(listener);
      };
    },
  };
}
