/*
 * Lays out the app's icons for comparison: two grids, built from the icon keys and from the glyph
 * font, then a row of drawn icons and the splash screen. The grids take their names from the data
 * itself, so a new icon shows up without a change here. Controls apply to all icons of a story at
 * once.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import glyphs from '@/assets/iconFont/glyphs.json';
import {
  DotsIcon,
  GlyphIcon,
  type GlyphName,
  H12,
  Icon,
  IconKeys,
  MinusIcon,
  PlusIcon,
  RadioButtonIcon,
  StaticSplashScreen,
  TintedImage,
  useTheme,
} from '@/designSystem';
import { colour, flag, number, Story, story } from '../../storyKit';

const title = 'Design System/Icons';

/** White icons would not show on the page's own background. */
function Sample({ name, children }: { name: string; children: ReactNode }) {
  // The tile takes a grey-out colour of the theme as its background, and the name keeps its size
  // under larger system fonts, so that long names still fit the narrow column.
  const { text_01, disable_ui_01 } = useTheme().colors;
  return (
    <View style={styles.sample}>
      <View style={[styles.tile, { backgroundColor: disable_ui_01 }]}>{children}</View>
      <H12 color={text_01} maxFontSizeMultiplier={1} style={styles.name}>
        {name}
      </H12>
    </View>
  );
}

export const icon = story({
  title,
  name: 'Icon',
  controls: { flat: flag(false), size: number(0), 'own colour': flag(false), color: colour('#0065AE') },
  // The colour control counts only while 'own colour' is on. Otherwise undefined is passed, which
  // leaves the choice of colour to Icon.
  Example: ({ controls, story }) => (
    <Story story={story}>
      <View style={styles.grid}>
        {Object.values(IconKeys).map((name) => (
          <Sample key={name} name={name}>
            <Icon
              name={name}
              flat={controls.flat}
              size={controls.size}
              color={controls['own colour'] ? controls.color : undefined}
            />
          </Sample>
        ))}
      </View>
    </Story>
  ),
});

/**
 * The font's list holds one name that is left out here. The compiler takes this test at its word:
 * each other key of the JSON then counts as a GlyphName, so a name missing from that type would go
 * unnoticed.
 */
const isGlyph = (name: string): name is GlyphName => name !== 'bancontact';

export const glyphIcon = story({
  title,
  name: 'GlyphIcon',
  controls: { size: number(30), color: colour('white') },
  // Object.keys gives plain strings, and the filter narrows them to GlyphName for the prop. The
  // controls can follow name in the spread because they hold just size and color.
  Example: ({ controls, story }) => (
    <Story story={story}>
      <View style={styles.grid}>
        {Object.keys(glyphs)
          .filter(isGlyph)
          .map((name) => (
            <Sample key={name} name={name}>
              <GlyphIcon name={name} {...controls} />
            </Sample>
          ))}
      </View>
    </Story>
  ),
});

export const drawnIcons = story({
  title,
  name: 'Drawn icons',
  controls: { isChecked: flag(true), disabled: flag(false), size: number(20), thickness: number(3) },
  // One size serves plus, minus and the tinted image, while thickness reaches plus and minus
  // alone. DotsIcon takes no props here, so it stays the same whatever the controls say.
  Example: ({ controls: { isChecked, disabled, size, thickness }, story }) => (
    <Story story={story}>
      <View style={styles.row}>
        <DotsIcon />
        <PlusIcon size={size} thickness={thickness} />
        <MinusIcon size={size} thickness={thickness} />
        <RadioButtonIcon isChecked={isChecked} disabled={disabled} circleIcon />
        <TintedImage
          source={require('@/assets/icons/calendar.png')}
          size={size}
          color={useTheme().colors.primary_01}
        />
      </View>
    </Story>
  ),
});

export const staticSplashScreen = story({
  title,
  name: 'StaticSplashScreen',
  // Drawn without the Story frame, as it stands for a whole screen.
  Example: () => <StaticSplashScreen />,
});

/**
 * Samples have a fixed width, so the grid wraps by itself. A width of 375 leaves 343 inside the
 * padding: three samples with two gaps need 3 × 96 + 2 × 16 = 320, and the fourth goes to the next
 * row.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: 16, padding: 16 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 16, padding: 16 },
  sample: { width: 96, alignItems: 'center', gap: 4 },
  tile: { width: 48, height: 48, borderRadius: 8, alignItems: 'center', justifyContent: 'center' },
  name: { textAlign: 'center' },
});
