import type { PropsWithChildren } from 'react';
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Portal } from './Portal';

type ModalProps = PropsWithChildren<{ visible: boolean; onClose: () => void; style?: StyleProp<ViewStyle> }>;

/** Shows its content over all screens until it is tapped. */
export const Modal = ({ visible, onClose, style, children }: ModalProps) =>
  visible ? (
    <Portal>
      <View style={styles.window} aria-modal accessibilityViewIsModal>
        <Pressable style={[styles.content, style]} onPress={onClose}>
          {children}
        </Pressable>
      </View>
    </Portal>
  ) : null;

const styles = StyleSheet.create({
  window: { position: 'absolute', inset: 0 },
  content: { flex: 1, alignItems: 'center', justifyContent: 'center', paddingVertical: 50 },
});
