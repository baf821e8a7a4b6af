import { type PropsWithChildren, useEffect } from 'react';
import { Modal, StyleSheet, View } from 'react-native';
import { isIos } from '@/platform/device';
import { screenReader } from '@/platform/screenReader';

type CoverProps = PropsWithChildren<{ label: string }>;

/** Lies over the whole app and keeps touches, the back button and the screen reader from what is below. */
export function Cover({ label, children }: CoverProps) {
  useEffect(() => screenReader.announce(label), [label]);

  const cover = (
    <View style={styles.cover} accessibilityViewIsModal>
      {children}
    </View>
  );
  // A modal keeps an iPhone from opening another one, which the work may end with.
  if (isIos) return cover;
  return (
    <Modal transparent statusBarTranslucent navigationBarTranslucent>
      {cover}
    </Modal>
  );
}

const styles = StyleSheet.create({
  cover: {
    position: 'absolute',
    inset: 0,
    alignItems: 'center',
    justifyContent: 'center',
    padding: 24,
    backgroundColor: 'rgba(0,0,0,0.6)',
  },
});
