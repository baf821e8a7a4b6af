import {
  type StackCardInterpolationProps,
  type StackNavigationOptions,
  TransitionPresets,
} from '@react-navigation/stack';
import { isIos } from '@/platform/device';
import type { RouteOptions } from './definitions';

const dimmed = 'rgba(0, 0, 0, 0.4)';

const fadingCard = ({ current }: StackCardInterpolationProps) => ({
  cardStyle: {
    opacity: current.progress.interpolate({ inputRange: [0, 0.5, 0.9, 1], outputRange: [0, 0.25, 0.7, 1] }),
  },
});

const transitions = {
  fromRight: isIos ? TransitionPresets.SlideFromRightIOS : TransitionPresets.FadeFromBottomAndroid,
  fromCentre: isIos ? TransitionPresets.SlideFromRightIOS : TransitionPresets.ScaleFromCenterAndroid,
  fade: { ...TransitionPresets.ModalFadeTransition, cardStyleInterpolator: fadingCard },
} satisfies Record<string, StackNavigationOptions>;

/** Routes of the root rise over what is open; those inside a tab come from the side. */
export const modalOptions: StackNavigationOptions = {
  headerShown: false,
  animation: 'default',
  presentation: 'modal',
  ...(isIos ? TransitionPresets.ModalSlideFromBottomIOS : TransitionPresets.FadeFromBottomAndroid),
};

export const cardOptions: StackNavigationOptions = {
  headerShown: false,
  animation: 'default',
  // A card that fills the browser's window would grow with what it holds, and nothing in it would scroll.
  cardStyle: { flex: 1, overflow: 'hidden' },
  ...(isIos ? TransitionPresets.SlideFromRightIOS : TransitionPresets.FadeFromBottomAndroid),
};

export const optionsOf = ({
  gestures,
  transition,
  isTransparent,
  isDrawnAhead,
}: RouteOptions): StackNavigationOptions => ({
  ...(gestures === false && { gestureEnabled: false }),
  ...(transition && transitions[transition]),
  // The start screen stays behind it, and shows through until it rises.
  ...(isDrawnAhead && { detachPreviousScreen: false, cardStyle: { backgroundColor: 'transparent' } }),
  ...(isTransparent && {
    presentation: 'transparentModal',
    cardOverlayEnabled: true,
    cardShadowEnabled: true,
    cardStyle: { backgroundColor: dimmed },
  }),
});
