import { ScrollView, StyleSheet } from 'react-native';
import { spacing } from '../theme/spacing';
import { Alert } from './Alert';

/** A page that says what has gone wrong. */
export const ErrorAlert = ({ text }: { text: string }) => (
  <ScrollView contentContainerStyle={styles.page}>
    <Alert type="danger" size="medium" text={text} />
  </ScrollView>
);

const styles = StyleSheet.create({ page: { padding: spacing['spacing-05'] } });
