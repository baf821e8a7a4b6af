export const fontSizes = { small: 14, xmedium: 13, medium: 17 } as const;

export const alertFontSizes = {
  alertSmall: fontSizes.small,
  alertMedium: fontSizes.medium,
  detailsToggler: fontSizes.xmedium,
} as const;
