// A browser draws these by itself, and the first screen is spared the library.
export const Svg = 'svg';
export const Path = 'path';
