export const spacing = {
  'spacing-01': 2,
  'spacing-02': 4,
  'spacing-03': 8,
  'spacing-04': 12,
  'spacing-05': 16,
  'spacing-06': 24,
  'spacing-07': 32,
  'spacing-08': 40,
  'spacing-09': 48,
  'spacing-10': 64,
} as const;
