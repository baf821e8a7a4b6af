import { loadAsync } from 'expo-font';
import { baseFont, fonts } from './fonts';

const book = require('@/assets/fonts/book.ttf');
const bookItalic = require('@/assets/fonts/bookItalic.ttf');
const medium = require('@/assets/fonts/medium.ttf');
const bold = require('@/assets/fonts/bold.ttf');

/** Makes the app's typefaces known under their family names; wait for it before the first drawing. */
export const loadFonts = (): Promise<void> =>
  loadAsync({
    [baseFont]: book,
    [fonts.book]: book,
    [fonts.bookItalic]: bookItalic,
    [fonts.medium]: medium,
    [fonts.mediumItalic]: bookItalic,
    [fonts.bold]: bold,
    [fonts.boldItalic]: bold,
    [fonts.black]: bold,
    [fonts.blackItalic]: bold,
    icomoon: require('@/assets/iconFont/icomoon.ttf'),
  });
