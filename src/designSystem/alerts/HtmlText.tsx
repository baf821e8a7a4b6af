import { Text as Run, type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { isWeb } from '@/platform/device';
import { onKeys } from '../inputs/onKeys';
import { spacing } from '../theme/spacing';
import { fonts } from '../typography/fonts';
import { Text } from '../typography/text';
import { type HtmlBlock, type HtmlRun, htmlToText, parseHtml } from './parseHtml';

type HtmlTextProps = {
  html: string;
  style?: StyleProp<TextStyle>;
  fontFamily: string;
  onLinkPress: (address: string) => void;
};

/** Each run is a view of its own, and thousands would hold the screen up. */
const mostRuns = 500;
/** Lists that lie deeper would leave their text no room. */
const deepestList = 4;

/** A text in too many pieces is drawn plain, as one. */
function blocksOf(html: string): HtmlBlock[] {
  const blocks = parseHtml(html);
  const count = blocks.reduce((sum, { runs }) => sum + runs.length, 0);
  return count > mostRuns ? [{ depth: 0, runs: [{ text: htmlToText(html) }] }] : blocks;
}

/** Draws a short HTML text as native text. */
export function HtmlText({ html, ...look }: HtmlTextProps) {
  return (
    <View style={styles.text}>
      {blocksOf(html).map((block, position) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the blocks of a text never change places
        <Block key={position} {...block} {...look} />
      ))}
    </View>
  );
}

function Block({
  runs,
  mark,
  depth,
  style,
  fontFamily,
  onLinkPress,
}: HtmlBlock & Omit<HtmlTextProps, 'html'>) {
  const text = (
    <Text style={[style, mark !== undefined && styles.item]} fontFamily={fontFamily}>
      {runs.map((run, position) => {
        const { href } = run;
        const follow = href ? () => onLinkPress(href) : undefined;
        return (
          <Run
            // biome-ignore lint/suspicious/noArrayIndexKey: neither do the runs of a block
            key={position}
            style={runStyle(run, StyleSheet.flatten(style)?.fontSize)}
            onPress={follow}
            {...(follow && { accessibilityRole: 'link', tabIndex: 0, ...onKeys({ Enter: follow }) })}
          >
            {run.text}
          </Run>
        );
      })}
    </Text>
  );
  if (mark === undefined) return text;
  return (
    <View style={[styles.row, { marginLeft: (Math.min(depth, deepestList) - 1) * spacing['spacing-05'] }]}>
      <Text style={[style, styles.mark]} fontFamily={fontFamily}>
        {mark}
      </Text>
      {text}
    </View>
  );
}

/** Phones can write small but neither low nor high. */
const shifted = (shift: string, fontSize: number) =>
  isWeb ? ({ fontSize: '0.7em', verticalAlign: shift } as object) : { fontSize: fontSize * 0.7 };

function runStyle({ isBold, isItalic, isUnderlined, shift, href }: HtmlRun, fontSize = 14): TextStyle {
  const face =
    (isBold && isItalic && fonts.boldItalic) || (isBold && fonts.bold) || (isItalic && fonts.bookItalic);
  return {
    ...(face && { fontFamily: face }),
    ...((isUnderlined || href) && { textDecorationLine: 'underline' }),
    ...(shift && shifted(shift, fontSize)),
  };
}

const styles = StyleSheet.create({
  text: { flexShrink: 1, gap: spacing['spacing-03'] },
  row: { flexDirection: 'row' },
  mark: { minWidth: 18 },
  item: { flexShrink: 1 },
});
