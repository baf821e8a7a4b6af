/** No screen reader runs. */
const answer = (done: (isOn: boolean) => void) => done(false);

export const accessibility = {
  AccessibilityInfo: { isTouchExplorationEnabled: answer },
  AccessibilityManager: { getCurrentVoiceOverState: answer },
};
