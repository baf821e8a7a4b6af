import { StyleSheet } from 'react-native';
import { spacing } from '../theme/spacing';
import { useTheme } from '../theme/ThemeContext';
import { fonts } from '../typography/fonts';
import { H14 } from '../typography/text';

/** The heading of a group of options. */
export function OptionsHeader({ title, subTitle }: { title: string; subTitle?: string }) {
  const { text_01, text_03 } = useTheme().colors;
  return (
    <>
      <H14
        style={styles.text}
        fontFamily={fonts.book}
        color={text_01}
        accessible
        accessibilityLabel={title}
        accessibilityHint=""
      >
        {title}
      </H14>
      {subTitle ? (
        <H14 style={styles.text} fontFamily={fonts.book} color={text_03}>
          {subTitle}
        </H14>
      ) : null}
    </>
  );
}

const styles = StyleSheet.create({ text: { marginHorizontal: spacing['spacing-05'] } });
