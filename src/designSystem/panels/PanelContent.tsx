import { type PropsWithChildren, type RefObject, useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { isWeb } from '@/platform/device';
import { spacing } from '../theme/spacing';

type PanelContentProps = PropsWithChildren<{
  /** Ends with the phone's own bar at the bottom, without room of its own. */
  insetOnly?: boolean;
  /** Kept up to date with how far the content has been scrolled. */
  scrolledBy?: RefObject<number>;
}>;

/** What a bottom panel shows: as high as it needs to be, and scrolled only when the screen is too low. */
export function PanelContent({ insetOnly, scrolledBy, children }: PanelContentProps) {
  const [room, setRoom] = useState(0);
  const [height, setHeight] = useState(0);
  const { bottom } = useSafeAreaInsets();
  useEffect(() => {
    if (scrolledBy) scrolledBy.current = 0;
  }, [scrolledBy]);

  return (
    <ScrollView
      style={styles.content}
      // What may not scroll in a browser holds the whole page fast under a finger, also in a window too low for it.
      scrollEnabled={isWeb || height > room + 1}
      onLayout={({ nativeEvent }) => setRoom(nativeEvent.layout.height)}
      onContentSizeChange={(_, contentHeight) => setHeight(contentHeight)}
      onScroll={({ nativeEvent }) => {
        if (scrolledBy) scrolledBy.current = nativeEvent.contentOffset.y;
      }}
      scrollEventThrottle={16}
      bounces={false}
      keyboardShouldPersistTaps="handled"
    >
      {children}
      <View style={{ height: bottom + (insetOnly ? 0 : spacing['spacing-05']) }} />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 0 },
});
