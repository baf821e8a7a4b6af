import { type PropsWithChildren, useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import {
  Animated,
  Easing,
  KeyboardAvoidingView,
  Pressable,
  type StyleProp,
  StyleSheet,
  View,
  type ViewInstance,
  type ViewStyle,
} from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { backButton } from '@/platform/backButton';
import { animatesNatively, isWeb, windowSize } from '@/platform/device';
import { useFocusOnMount } from '@/services/accessibility';
import { useKeyboardRoom } from '../inputs/useKeyboard';
import { useTheme } from '../theme/ThemeContext';
import { Blur } from './Blur';
import { Portal } from './Portal';
import { useDialogFocus } from './useDialogFocus';
import { useOwnDrags } from './useOwnDrags';
import { useSwipeDown } from './useSwipeDown';

type OverlayProps = PropsWithChildren<{
  isOpen: boolean;
  /** Rises from the bottom edge, or appears in the middle of the screen. */
  placement: 'bottom' | 'center';
  /** What a screen reader calls the dialog. */
  title?: string;
  /** Nothing in it shows the title, so a phone's screen reader starts at an unseen one. */
  hasUnseenTitle?: boolean;
  onPressOutside?: () => void;
  /** The phone's back button; only the answer false leaves the press to the screen. */
  onBack: () => unknown;
  /** The keyboard's Escape and the screen reader's gesture for it; otherwise they do as the back button. */
  onEscape?: () => void;
  /** Lets the panel be drawn away with a finger. */
  onSwipeDown?: () => void;
  canSwipe?: () => boolean;
  /** Takes all attention: what lies under it is darker, and blurred where that is possible. */
  isAlone?: boolean;
  onShown?: () => void;
  onClosed?: () => void;
  style?: StyleProp<ViewStyle>;
  bodyStyle?: StyleProp<ViewStyle>;
}>;

/** However much a panel shows, there is always some room to press outside it. */
const LEAST_OUTSIDE = 40;
const OPENING_MS = 260;
const CLOSING_MS = 200;

/** A dialog over all screens: it dims them, keeps them out of reach and leaves as it has come. */
export function Overlay(props: OverlayProps) {
  const { isOpen } = props;
  const [progress] = useState(() => new Animated.Value(0));
  const [isDrawn, setDrawn] = useState(isOpen);
  if (isOpen && !isDrawn) setDrawn(true);

  const onShown = useEffectEvent(() => props.onShown?.());
  const onClosed = useEffectEvent(() => props.onClosed?.());
  const onBack = useEffectEvent(() => props.onBack() !== false);

  useEffect(() => {
    if (!isDrawn) return undefined;
    const animation = Animated.timing(progress, {
      toValue: isOpen ? 1 : 0,
      duration: isOpen ? OPENING_MS : CLOSING_MS,
      easing: isOpen ? Easing.out(Easing.cubic) : Easing.in(Easing.quad),
      useNativeDriver: animatesNatively,
    });
    animation.start(({ finished }) => {
      if (!finished) return;
      if (isOpen) {
        onShown();
        return;
      }
      setDrawn(false);
      onClosed();
    });
    return () => animation.stop();
  }, [isOpen, isDrawn, progress]);

  // Ends also while the screen is frozen under another one.
  useLayoutEffect(() => (isOpen ? backButton.onPress(() => onBack()) : undefined), [isOpen]);

  return isDrawn ? (
    <Portal>
      <Dialog {...props} progress={progress} />
    </Portal>
  ) : null;
}

function Dialog({
  isOpen,
  progress,
  placement,
  title,
  hasUnseenTitle,
  onPressOutside,
  onBack,
  onEscape = onBack,
  onSwipeDown,
  canSwipe,
  isAlone,
  style,
  bodyStyle,
  children,
}: OverlayProps & { progress: Animated.Value }) {
  const { themeName, colors } = useTheme();
  const body = useRef<ViewInstance>(null);
  const [height, setHeight] = useState(() => windowSize().height);
  const { top, bottom } = useSafeAreaInsets();
  const keyboardRoom = useKeyboardRoom();
  // A finger would stop a panel on its way out, and it would stay.
  const swipe = useSwipeDown({ progress, height, canSwipe, onSwipeDown: isOpen ? onSwipeDown : undefined });
  useOwnDrags(body);
  useDialogFocus(body, onEscape);

  const rise = progress.interpolate({ inputRange: [0, 1], outputRange: [height, 0] });
  return (
    <View
      style={styles.fill}
      role="dialog"
      aria-modal
      aria-label={title}
      accessibilityViewIsModal
      onAccessibilityEscape={onEscape}
    >
      <Animated.View style={[styles.fill, isAlone ? styles.alone : styles[themeName], { opacity: progress }]}>
        {isAlone ? <Blur /> : null}
        <Pressable
          style={styles.fill}
          onPress={onPressOutside}
          testID="outside"
          accessible={false}
          tabIndex={-1}
          aria-hidden
        />
      </Animated.View>
      <KeyboardAvoidingView
        {...keyboardRoom}
        pointerEvents="box-none"
        style={[
          styles.area,
          { paddingTop: top + LEAST_OUTSIDE },
          placement === 'center' && styles.centered,
          style,
        ]}
      >
        <Animated.View
          ref={body}
          style={[
            styles.body,
            placement === 'center'
              ? { opacity: progress, marginBottom: bottom }
              : [styles.panel, { backgroundColor: colors.elevated_01, transform: [{ translateY: rise }] }],
            bodyStyle,
          ]}
          onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
          {...swipe}
        >
          {hasUnseenTitle && !isWeb && <UnseenTitle text={title} />}
          {children}
        </Animated.View>
      </KeyboardAvoidingView>
    </View>
  );
}

function UnseenTitle({ text }: { text?: string }) {
  const title = useRef<ViewInstance>(null);
  useFocusOnMount(title, OPENING_MS);
  return (
    <View ref={title} accessible accessibilityRole="header" accessibilityLabel={text} style={styles.unseen} />
  );
}

const styles = StyleSheet.create({
  unseen: { position: 'absolute', top: 0, left: 0, right: 0, height: 1 },
  fill: { position: 'absolute', inset: 0 },
  light: { backgroundColor: 'rgba(0,0,0,0.4)' },
  dark: { backgroundColor: 'rgba(0,0,0,0.6)' },
  // Phones don't know the filter.
  alone: { backgroundColor: 'rgba(0,0,0,0.6)', backdropFilter: 'blur(4px)' } as ViewStyle,
  area: { flex: 1, justifyContent: 'flex-end' },
  centered: { justifyContent: 'center', alignItems: 'center', paddingHorizontal: 20 },
  body: { flexShrink: 1, maxWidth: '100%' },
  panel: { borderTopLeftRadius: 16, borderTopRightRadius: 16, overflow: 'hidden' },
});
