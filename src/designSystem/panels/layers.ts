import type { ReactNode } from 'react';
import { observable } from '@/platform/observable';

type Layer = { id: string; content: ReactNode };
export type Layers = ReturnType<typeof createLayers>;

/** What lies over the screens, lowest first. */
export function createLayers() {
  const layers = observable<readonly Layer[]>([]);
  return {
    all: layers.get,
    isEmpty: () => layers.get().length === 0,
    put: (layer: Layer) => {
      const present = layers.get();
      const isKnown = present.some(({ id }) => id === layer.id);
      layers.set(
        isKnown ? present.map((other) => (other.id === layer.id ? layer : other)) : [...present, layer],
      );
    },
    remove: (id: string) => layers.set(layers.get().filter((layer) => layer.id !== id)),
    subscribe: layers.subscribe,
  };
}
