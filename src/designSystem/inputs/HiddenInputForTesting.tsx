import { StyleSheet, TextInput } from 'react-native';

type HiddenInputForTestingProps = { value: string; onChange?: (text: string) => void; testID?: string };

/** Shows a value to automated tests, behind everything else. */
export const HiddenInputForTesting = ({ value, onChange, testID }: HiddenInputForTestingProps) => (
  <TextInput
    value={value}
    onChangeText={onChange}
    readOnly={!onChange}
    testID={testID}
    style={styles.behind}
    accessible={false}
    aria-hidden
    tabIndex={-1}
  />
);

const styles = StyleSheet.create({ behind: { position: 'absolute', zIndex: -1000, color: 'transparent' } });
