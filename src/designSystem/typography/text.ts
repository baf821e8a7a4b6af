import { createText } from './createText';
import { textSizes } from './textSizes';

export const Text = createText();
export const H11 = createText({ defaultTextStyle: textSizes.H11 });
export const H12 = createText({ defaultTextStyle: textSizes.H12 });
export const H13 = createText({ defaultTextStyle: textSizes.H13 });
export const H14 = createText({ defaultTextStyle: textSizes.H14 });
export const H15 = createText({ defaultTextStyle: textSizes.H15 });
export const H16 = createText({ defaultTextStyle: textSizes.H16 });
export const H17 = createText({ defaultTextStyle: textSizes.H17 });
export const H20 = createText({ defaultTextStyle: textSizes.H20 });
export const H22 = createText({ defaultTextStyle: textSizes.H22 });
export const H32 = createText({ defaultTextStyle: textSizes.H32 });
export const H40 = createText({ defaultTextStyle: textSizes.H40 });
