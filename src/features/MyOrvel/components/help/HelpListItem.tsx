/*
 * Rows that lead on, each with its explanation as a caption below, come in two kinds: one with
 * limits on how far its text grows and one without. The limited kind only wraps the other and adds
 * the numbers.
 */
import { StyleSheet } from 'react-native';
import { H15, useTheme } from '@/designSystem';
import { Cell, CellArrow } from '../Cell';
import { Caption } from '../settings/SettingsPage';

export type HelpItem = {
  type: string;
  title: string;
  subTitle?: string;
  hidden?: boolean;
  onPress: () => void;
};

/**
 * The highest font multipliers for title and caption. Left out, this row sets no limit of its own.
 */
type AboutListItemProps = HelpItem & { largest?: { title: number; subTitle: number } };

/**
 * The subtitle is given twice, as the cell's spoken hint and as the visible caption.
 */
export function AboutListItem({ title, subTitle = '', hidden, onPress, largest }: AboutListItemProps) {
  const { text_01 } = useTheme().colors;
  if (hidden) return null;
  return (
    <>
      <Cell isFirst onPress={onPress} accessibilityLabel={title} accessibilityHint={subTitle}>
        <H15 style={styles.title} color={text_01} maxFontSizeMultiplier={largest?.title}>
          {title}
        </H15>
        <CellArrow />
      </Cell>
      <Caption text={subTitle} isHint maxFontSizeMultiplier={largest?.subTitle} />
    </>
  );
}

const SupportListItem = (item: HelpItem) => <AboutListItem {...item} largest={{ title: 2.7, subTitle: 2 }} />;

export const SupportListBlock = ({ items }: { items: readonly HelpItem[] }) =>
  items.map((item) => <SupportListItem key={item.type} {...item} />);

const styles = StyleSheet.create({ title: { flex: 1 } });
