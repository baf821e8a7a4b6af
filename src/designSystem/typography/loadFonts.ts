import { loadAsync } from 'expo-font';
import { filesOfFamilies } from './fonts';

const files = filesOfFamilies({
  book: require('@/assets/fonts/book.ttf'),
  bookItalic: require('@/assets/fonts/bookItalic.ttf'),
  medium: require('@/assets/fonts/medium.ttf'),
  bold: require('@/assets/fonts/bold.ttf'),
});

/** Makes the app's typefaces known under their family names; wait for it before the first drawing. */
export const loadFonts = (): Promise<void> =>
  loadAsync({ ...files, icomoon: require('@/assets/iconFont/icomoon.ttf') });
