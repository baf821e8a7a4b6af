import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { fonts, H14, spacing, useTheme } from '@/designSystem';

export type FormRowProps = {
  /** Only for the eye: the control in the row speaks it. */
  title: string;
  /** Stands under the row. */
  error?: string;
  /** What takes the error colour while there is an error. */
  marks?: 'titleAndLine' | 'line' | 'nothing';
};

/** A row of an account form: a title, a control on a line, and what is wrong with it. */
export function FormRow({
  title,
  error,
  errorId,
  marks = 'titleAndLine',
  children,
}: PropsWithChildren<FormRowProps & { errorId?: string }>) {
  const { text_02, text_input_line_01, error_text_02 } = useTheme().colors;
  const marked = error ? marks : 'nothing';
  return (
    <View style={styles.row}>
      <H14 fontFamily={fonts.medium} color={marked === 'titleAndLine' ? error_text_02 : text_02} aria-hidden>
        {title}
      </H14>
      <View
        style={[
          styles.line,
          { borderBottomColor: marked === 'nothing' ? text_input_line_01 : error_text_02 },
        ]}
      >
        {children}
      </View>
      {error ? (
        <H14 id={errorId} style={styles.error} fontFamily={fonts.book} color={error_text_02}>
          {error}
        </H14>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { marginBottom: spacing['spacing-06'] },
  line: { minHeight: 44, justifyContent: 'center', borderBottomWidth: 1 },
  error: { marginTop: spacing['spacing-02'] },
});
