import processColor from 'react-native-web/dist/exports/processColor';

// All that the stack's cards ask of their colour library: a colour's opacity, and the colour with another.
// biome-ignore lint/style/noDefaultExport: the library is imported so
export default function Color(color) {
  const [alpha, ...rgb] = [24, 16, 8, 0].map((shift) => (processColor(color) >>> shift) & 255);
  return { alpha: (opacity) => (opacity === undefined ? alpha / 255 : `rgba(${rgb}, ${opacity})`) };
}
