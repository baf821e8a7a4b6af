import { StyleSheet, View } from 'react-native';

/** Runs behind the icons of a trip row. */
export const Line = ({ color }: { color: string }) => (
  <View style={[styles.line, { borderBottomColor: color }]} />
);

const styles = StyleSheet.create({
  line: { width: '100%', top: -12, zIndex: -1, borderBottomWidth: 4 },
});
