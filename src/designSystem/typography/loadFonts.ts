import { Asset } from 'expo-asset';
import { loadAsync } from 'expo-font';
import { filesOfFamilies } from './fonts';

/** Makes the app's typefaces known under their family names; wait for it before the first drawing. */
export function loadFonts(): Promise<void> {
  // One asset a file: Android copies each at its first use, and families that share a file would do so at once.
  const files = filesOfFamilies({
    book: Asset.fromModule(require('@/assets/fonts/book.ttf')),
    bookItalic: Asset.fromModule(require('@/assets/fonts/bookItalic.ttf')),
    medium: Asset.fromModule(require('@/assets/fonts/medium.ttf')),
    bold: Asset.fromModule(require('@/assets/fonts/bold.ttf')),
  });
  return loadAsync({ ...files, icomoon: require('@/assets/iconFont/icomoon.ttf') });
}
