import {
  AndroidHaptics,
  ImpactFeedbackStyle,
  impactAsync,
  NotificationFeedbackType,
  notificationAsync,
  performAndroidHapticsAsync,
  selectionAsync,
} from 'expo-haptics';
import { isIos } from '../device';
import type { Haptics } from './types';

/** A phone that can't do it stays still. */
const quietly = (feedback: Promise<void>) => void feedback.catch(() => {});

const IMPACTS = {
  light: ImpactFeedbackStyle.Light,
  medium: ImpactFeedbackStyle.Medium,
  heavy: ImpactFeedbackStyle.Heavy,
};
const NOTIFICATIONS = {
  success: NotificationFeedbackType.Success,
  warning: NotificationFeedbackType.Warning,
  error: NotificationFeedbackType.Error,
};
const onIos: Haptics = {
  impact: (strength) => quietly(impactAsync(IMPACTS[strength])),
  notification: (kind) => quietly(notificationAsync(NOTIFICATIONS[kind])),
  selection: () => quietly(selectionAsync()),
};

// These heed the system's setting for touch feedback.
const ANDROID_IMPACTS = {
  light: AndroidHaptics.Context_Click,
  medium: AndroidHaptics.Virtual_Key,
  heavy: AndroidHaptics.Long_Press,
};
const ANDROID_NOTIFICATIONS = {
  success: AndroidHaptics.Confirm,
  warning: AndroidHaptics.Long_Press,
  error: AndroidHaptics.Reject,
};
const onAndroid: Haptics = {
  impact: (strength) => quietly(performAndroidHapticsAsync(ANDROID_IMPACTS[strength])),
  notification: (kind) =>
    quietly(
      performAndroidHapticsAsync(ANDROID_NOTIFICATIONS[kind])
        // Before Android 11 there is no feedback of its own for a success or a failure.
        .catch(() => performAndroidHapticsAsync(AndroidHaptics.Long_Press)),
    ),
  selection: () => onAndroid.impact('light'),
};

export const haptics = isIos ? onIos : onAndroid;
