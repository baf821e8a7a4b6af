export type AppStatus = 'active' | 'inactive' | 'background';

/** Whether the traveller looks at the app. */
export type AppState = {
  current(): AppStatus;
  onChange(listener: (status: AppStatus) => void): () => void;
};
