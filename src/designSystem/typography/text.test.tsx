import { render, screen } from '@testing-library/react-native';
import type { TextStyle } from 'react-native';
import { darkTheme } from '../theme/darkTheme';
import type { Theme } from '../theme/types';
import type { TextProps } from './createText';
import { fonts } from './fonts';
import { RefText } from './RefText';
import { H14 } from './text';

const darkWhite = (darkTheme as Theme).colors.white;

/** The sizes of all steps on a screen; they are fixed when the module loads. */
function sizesOn(device: { isIos: boolean; width: number; pixelRatio: number }): number[] {
  let sizes: number[] = [];
  jest.isolateModules(() => {
    jest.doMock('@/platform/device', () => ({ ...device, windowSize: () => ({ width: device.width }) }));
    sizes = Object.values(require('./textSizes').textSizes as Record<string, { fontSize: number }>).map(
      ({ fontSize }) => fontSize,
    );
    jest.dontMock('@/platform/device');
  });
  return sizes;
}

test.each([
  { isIos: true, width: 320, pixelRatio: 2, sizes: [10, 11, 12, 13, 14, 15, 15, 18, 22, 28, 35] },
  { isIos: true, width: 375, pixelRatio: 3, sizes: [12, 13, 14, 15, 16, 18, 18, 21, 26, 33, 41] },
  { isIos: false, width: 360, pixelRatio: 3, sizes: [9, 10, 12, 13, 14, 15, 15, 18, 23, 30, 37] },
  { isIos: false, width: 320, pixelRatio: 2, sizes: [8, 9, 10, 11, 12, 13, 13, 16, 20, 26, 33] },
  { isIos: false, width: 690, pixelRatio: 2, sizes: [13, 15, 16, 18, 19, 21, 21, 25, 31, 40, 51] },
])('sizes on a screen $width wide, iOS $isIos', ({ sizes, ...device }) => {
  expect(sizesOn(device)).toEqual(sizes);
});

test('both kinds of text draw a step in the same size', () => {
  render(
    <>
      <H14 testID="class" />
      <RefText testID="variant" variant="H14" />
    </>,
  );
  const [drawn, expected] = ['class', 'variant'].map((id) => screen.getByTestId(id).props.style.fontSize);
  expect(drawn).toBe(expected);
});

test.each<[string, TextProps, TextStyle]>([
  ['no colour', {}, { color: '#ffffff' }],
  ['a token that the dark theme lacks', { color: darkWhite }, { color: '#ffffff' }],
  [
    'a shortcut and styles',
    { style: [{ color: 'red' }, { margin: 5 }], color: 'blue' },
    { color: 'blue', margin: 5 },
  ],
  ['a size of 0', { style: { fontSize: 5 }, fontSize: 0 }, { fontSize: 5 }],
  ['a bold weight', { fontFamily: fonts.book, fontWeight: '700' }, { fontFamily: fonts.bold }],
])('a text with %s', (_, props, expected) => {
  render(<H14 {...props} testID="text" />);
  expect(screen.getByTestId('text')).toHaveStyle(expected);
});
