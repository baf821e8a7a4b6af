import { host } from '../host';

const answer = (done: (isOn: boolean) => void) => done(host.hasScreenReader);

export const accessibility = {
  AccessibilityInfo: { isTouchExplorationEnabled: answer, isAccessibilityServiceEnabled: answer },
  AccessibilityManager: { getCurrentVoiceOverState: answer },
};
