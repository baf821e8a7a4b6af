import { isIos } from '@/platform/device';

const iosFonts = {
  black: 'Circular-Black',
  blackItalic: 'Circular-BlackItalic',
  bold: 'Circular-Bold',
  boldItalic: 'Circular-boldItalic',
  book: 'Circular-book',
  bookItalic: 'Circular-BookItalic',
  medium: 'Circular-Medium',
  mediumItalic: 'Circular-MediumItalic',
};

const androidFonts: typeof iosFonts = {
  black: 'lineto-circular-black_black',
  blackItalic: 'lineto-circular-blackItalic_black_italic',
  bold: 'lineto-circular-bold_bold',
  boldItalic: 'lineto-circular-boldItalic_bold_italic',
  book: 'lineto-circular-book_book',
  bookItalic: 'lineto-circular-bookItalic_book_italic',
  medium: 'lineto-circular-medium_medium',
  mediumItalic: 'lineto-circular-mediumItalic_medium_italic',
};

export const getPlatformSpecificFonts = () => (isIos ? iosFonts : androidFonts);

/** Font families by weight. */
export const fonts = getPlatformSpecificFonts();

/** The family of a text that names none. */
export const baseFont = 'CircularStd-Book';

type Drawn = 'book' | 'bookItalic' | 'medium' | 'bold';

/** Every family with the file that draws it; some families share one. */
export const filesOfFamilies = <File>({ book, bookItalic, medium, bold }: Record<Drawn, File>) => ({
  [baseFont]: book,
  [fonts.book]: book,
  [fonts.bookItalic]: bookItalic,
  [fonts.medium]: medium,
  [fonts.mediumItalic]: bookItalic,
  [fonts.bold]: bold,
  [fonts.boldItalic]: bold,
  [fonts.black]: bold,
  [fonts.blackItalic]: bold,
});
