// Android's dialogs for a date and for a time. Nobody chooses anything: each stays until the app takes it away.
function dialog() {
  let close: (() => void) | undefined;
  return {
    open: () =>
      new Promise((resolve) => {
        close = () => resolve({ action: 'dismissedAction' });
      }),
    dismiss: () => {
      const wasOpen = close !== undefined;
      close?.();
      close = undefined;
      return wasOpen;
    },
  };
}

export const dateDialogs = { RNCDatePicker: dialog(), RNCTimePicker: dialog() };
