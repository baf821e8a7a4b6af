import { type ReactNode, type Ref, useCallback, useImperativeHandle, useRef, useState } from 'react';
import { Animated, PanResponder, Pressable, StyleSheet, View } from 'react-native';
import { fonts, H13, spacing, useTheme } from '@/designSystem';
import { draggedSideways } from '@/designSystem/theme/draggedSideways';
import { animatesNatively } from '@/platform/device';

export type SwipeableHandle = { close: () => void };
export type SwipeAction = { text: string; color: string; onPress: () => void; isDisabled?: boolean };

type Props = {
  ref?: Ref<SwipeableHandle>;
  actions: readonly SwipeAction[];
  /** The row starts to move, and tells how to close it again. */
  onBegan?: (row: SwipeableHandle) => void;
  onSwipeableOpen?: () => void;
  children: ReactNode;
};

const actionWidth = 96;
const leastMove = 12;

/** A row that uncovers its actions when it is drawn to the left. Without any it stays, and is not pressed. */
export function SwipeableRow({ ref, actions, onBegan, onSwipeableOpen, children }: Props) {
  const { operation_text_01 } = useTheme().colors;
  const [isUncovered, setUncovered] = useState(false);
  const width = actions.length * actionWidth;
  const latest = useRef({ width, onBegan, onSwipeableOpen });
  latest.current = { width, onBegan, onSwipeableOpen };

  const [{ offset, handle, panHandlers }] = useState(() => {
    const offset = new Animated.Value(0);
    let rest = 0;
    const settle = (isOpen: boolean) => {
      rest = isOpen ? -latest.current.width : 0;
      Animated.timing(offset, { toValue: rest, duration: 180, useNativeDriver: animatesNatively }).start(
        ({ finished }) => {
          if (!finished) return;
          setUncovered(rest < 0);
          if (rest < 0) latest.current.onSwipeableOpen?.();
        },
      );
    };
    const handle = { close: () => settle(false) };
    const { panHandlers } = PanResponder.create({
      onMoveShouldSetPanResponderCapture: (_, { dx, dy }) =>
        (rest < 0 ? Math.abs(dx) : -dx) > Math.max(leastMove, 2 * Math.abs(dy)),
      onPanResponderGrant: () => {
        setUncovered(true);
        latest.current.onBegan?.(handle);
      },
      onPanResponderMove: (_, { dx }) =>
        offset.setValue(Math.min(0, Math.max(-latest.current.width, rest + dx))),
      onPanResponderTerminationRequest: () => false,
      onPanResponderRelease: (_, { dx }) => settle(rest < 0 ? dx < actionWidth / 3 : dx < -actionWidth / 3),
      onPanResponderTerminate: handle.close,
    });
    return { offset, handle, panHandlers };
  });
  useImperativeHandle(ref, () => handle);

  return (
    <View style={styles.frame}>
      {isUncovered && (
        <View style={styles.actions}>
          {actions.map(({ text, color, onPress, isDisabled }) => (
            <Pressable
              key={text}
              style={[styles.action, { backgroundColor: color }]}
              onPress={() => {
                handle.close();
                onPress();
              }}
              disabled={isDisabled}
              accessibilityRole="button"
            >
              <H13
                fontFamily={fonts.bold}
                color={operation_text_01}
                style={styles.text}
                numberOfLines={2}
                maxFontSizeMultiplier={1.3}
              >
                {text}
              </H13>
            </Pressable>
          ))}
        </View>
      )}
      <Animated.View style={[draggedSideways, { transform: [{ translateX: offset }] }]} {...panHandlers}>
        {children}
        {/* A press on the open row only closes it; a mouse that ends its swipe here presses nothing. */}
        {isUncovered && (
          <Pressable style={StyleSheet.absoluteFill} onPress={handle.close} tabIndex={-1} aria-hidden />
        )}
      </Animated.View>
    </View>
  );
}

/** The `onBegan` for rows of which only one may stand open. */
export function useOneOpenRow() {
  const swipedRow = useRef<SwipeableHandle>(null);
  return useCallback((row: SwipeableHandle) => {
    if (swipedRow.current !== row) swipedRow.current?.close();
    swipedRow.current = row;
  }, []);
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  actions: { position: 'absolute', top: 0, right: 0, bottom: 0, flexDirection: 'row' },
  action: { width: actionWidth, padding: spacing['spacing-02'], justifyContent: 'center' },
  text: { textAlign: 'center' },
});
