import type { PropsWithChildren } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { fonts, spacing, type Theme, type Themed, withTheme } from '@/designSystem';
import type { StoryContext } from './story';

/** Room for the button that lies over the foot of every story. */
const FOOT = 90;

const createStyles = ({ themeName }: Theme) => {
  const color = themeName === 'dark' ? 'white' : 'black';
  return StyleSheet.create({
    story: { flex: 1, paddingBottom: FOOT },
    name: { width: '100%', padding: spacing['spacing-05'], fontSize: 30, fontFamily: fonts.bold, color },
    title: { width: '100%', padding: spacing['spacing-05'], fontSize: 20, fontFamily: fonts.bold, color },
    indented: { paddingLeft: spacing['spacing-07'] },
  });
};

type Styled = Themed<typeof createStyles>;

/** Frames an example with its name. */
export const Story = withTheme(
  createStyles,
  ({ story, styles, children }: PropsWithChildren<{ story: StoryContext }> & Styled) => (
    <View style={styles.story}>
      <Text role="heading" style={styles.name} allowFontScaling={false}>
        {story.name}
      </Text>
      {children}
    </View>
  ),
);

export const UseCaseRaw = ({ title, styles, children }: PropsWithChildren<{ title: string }> & Styled) => (
  <>
    <Text role="heading" style={styles.title} allowFontScaling={false}>
      {title}
    </Text>
    {children}
  </>
);

/** One of several variants. */
export const UseCase = withTheme(createStyles, UseCaseRaw);

export const TryItRaw = ({ styles, children }: PropsWithChildren & Styled) => (
  <>
    <Text role="heading" style={[styles.title, styles.indented]} allowFontScaling={false}>
      Try it yourself
    </Text>
    {children}
  </>
);

/** The variant that the controls beside the story drive. */
export const TryIt = withTheme(createStyles, TryItRaw);

/** Keeps what would fill the screen's width as far from its edges as screens do. */
export const Inset = ({ children }: PropsWithChildren) => (
  <View style={{ paddingHorizontal: spacing['spacing-05'] }}>{children}</View>
);
