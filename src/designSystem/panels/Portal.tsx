import {
  createContext,
  type PropsWithChildren,
  useContext,
  useId,
  useLayoutEffect,
  useState,
  useSyncExternalStore,
} from 'react';
import { StyleSheet, View } from 'react-native';
import { FailureBoundary } from '../status/FailureBoundary';
import { ThemeContext } from '../theme/ThemeContext';
import { covered } from './covered';
import { createLayers, type Layers } from './layers';
import { rememberFocus } from './rememberFocus';

const LayersContext = createContext<Layers | null>(null);

/** Shows the layers that `Portal` puts over everything inside it. */
export function PortalHost({ children }: PropsWithChildren) {
  const [layers] = useState(createLayers);
  return (
    <LayersContext.Provider value={layers}>
      <Screens layers={layers}>{children}</Screens>
      <LayerStack layers={layers} />
    </LayersContext.Provider>
  );
}

// Phones leave out a view that draws nothing until it is covered. Without `collapsable` each panel would move
// all screens into that view and out again.
function Screens({ layers, children }: PropsWithChildren<{ layers: Layers }>) {
  const isFree = useSyncExternalStore(layers.subscribe, layers.isEmpty);
  return (
    <View collapsable={false} style={styles.screens} {...covered(!isFree)}>
      {children}
    </View>
  );
}

function LayerStack({ layers }: { layers: Layers }) {
  const all = useSyncExternalStore(layers.subscribe, layers.all);
  return all.map(({ id, content }, position) => (
    <View
      key={id}
      collapsable={false}
      style={styles.layer}
      pointerEvents="box-none"
      {...covered(position < all.length - 1)}
    >
      {content}
    </View>
  ));
}

/** Draws its children over all screens, in the theme of the place where it stands. If they fail, it fails there. */
export function Portal({ children }: PropsWithChildren) {
  const layers = useContext(LayersContext);
  const themeInForce = useContext(ThemeContext);
  const id = useId();
  const [caught, setCaught] = useState<{ failure: unknown }>();

  useLayoutEffect(() => {
    const returnFocus = rememberFocus();
    return () => {
      layers?.remove(id);
      returnFocus();
    };
  }, [layers, id]);

  useLayoutEffect(() => {
    layers?.put({
      id,
      content: (
        <FailureBoundary fallback={() => null} onFailure={(failure) => setCaught({ failure })}>
          <ThemeContext.Provider value={themeInForce}>{children}</ThemeContext.Provider>
        </FailureBoundary>
      ),
    });
  }, [layers, id, themeInForce, children]);

  if (caught) throw caught.failure;
  return layers ? null : children;
}

const styles = StyleSheet.create({
  screens: { flex: 1 },
  layer: { position: 'absolute', inset: 0 },
});
