import { StyleSheet, Text } from 'react-native';
import { fonts, useTheme } from '@/designSystem';
import { onKeys } from '@/designSystem/inputs/onKeys';

/** Words within a sentence that lead somewhere. The platform's own text, which takes the sentence's size. */
export const InlineLink = ({ children, onPress }: { children: string; onPress: () => void }) => (
  <Text
    style={[styles.link, { color: useTheme().colors.link_01 }]}
    accessibilityRole="link"
    onPress={onPress}
    {...{ tabIndex: 0, ...onKeys({ Enter: onPress }) }}
  >
    {children}
  </Text>
);

const styles = StyleSheet.create({ link: { fontFamily: fonts.medium, textDecorationLine: 'underline' } });
