/** None runs at first. */
let isReading = false;
export const startScreenReader = () => {
  isReading = true;
};
const answer = (done: (isOn: boolean) => void) => done(isReading);

export const accessibility = {
  AccessibilityInfo: { isTouchExplorationEnabled: answer },
  AccessibilityManager: { getCurrentVoiceOverState: answer },
};
