import { filesOfFamilies } from './fonts';

const files = filesOfFamilies<string>({
  book: require('@/assets/fonts/book.woff2'),
  bookItalic: require('@/assets/fonts/bookItalic.woff2'),
  medium: require('@/assets/fonts/medium.woff2'),
  bold: require('@/assets/fonts/bold.woff2'),
});

const fontFace = (family: string, file: string, display: 'swap' | 'block') =>
  `@font-face{font-family:"${family}";src:url("${file}") format("woff2");font-display:${display}}`;

/**
 * Names the typefaces. The browser fetches each when a text first needs it and draws with its own typeface
 * until then; icons stay blank instead.
 */
export async function loadFonts(): Promise<void> {
  const style = document.createElement('style');
  style.textContent = [
    ...Object.entries(files).map(([family, file]) => fontFace(family, file, 'swap')),
    fontFace('icomoon', require('@/assets/iconFont/icomoon.woff2'), 'block'),
  ].join('');
  document.head.append(style);
}
