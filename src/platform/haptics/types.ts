/** Short feedback that is felt. */
export type Haptics = {
  impact(strength: 'light' | 'medium' | 'heavy'): void;
  notification(kind: 'success' | 'warning' | 'error'): void;
  selection(): void;
};
