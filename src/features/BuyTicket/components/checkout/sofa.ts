/**
 * Pairs each theme name with its sofa picture, for lookup by themeName.
 */
export const sofa = {
  light: require('@/assets/icons/sofa-light.png'),
  dark: require('@/assets/icons/sofa-dark.png'),
};
