import { keepTrying } from '@/platform/network/keepTrying';
import { filesOfFamilies } from './fonts';

const files = filesOfFamilies<string>({
  book: require('@/assets/fonts/book.woff2'),
  bookItalic: require('@/assets/fonts/bookItalic.woff2'),
  medium: require('@/assets/fonts/medium.woff2'),
  bold: require('@/assets/fonts/bold.woff2'),
});

function addFace(family: string, file: string, display: FontDisplay): void {
  const makeFace = () => new FontFace(family, `url("${file}") format("woff2")`, { display });
  const face = makeFace();
  document.fonts.add(face);
  // The browser asks only once for a face: one that did not come is replaced by a new one.
  face.loaded.catch(async () => {
    document.fonts.add(await keepTrying('A typeface', () => makeFace().load()));
    document.fonts.delete(face);
  });
}

/**
 * Names the typefaces. The browser fetches each when a text first needs it and draws with its own typeface
 * until then; icons stay blank instead.
 */
export async function loadFonts(): Promise<void> {
  for (const [family, file] of Object.entries(files)) addFace(family, file, 'swap');
  addFace('icomoon', require('@/assets/iconFont/icomoon.woff2'), 'block');
}
