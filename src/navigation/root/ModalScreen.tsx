import { Button, StyleSheet, Text, View } from 'react-native';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { roleInBrowser } from '@/services/accessibility';

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: 30 },
});

export const ModalScreen = ({ navigation }: ScreenProps) => (
  <View style={styles.screen}>
    <Text style={styles.text} {...roleInBrowser('heading')}>
      This is a modal!
    </Text>
    <Button onPress={() => navigation.goBack()} title="Dismiss" />
  </View>
);
