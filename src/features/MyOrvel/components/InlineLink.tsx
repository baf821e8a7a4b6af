import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';
import { fonts, useTheme } from '@/designSystem';
import { onKeys } from '@/designSystem/inputs/onKeys';

type InlineLinkProps = { children: string; onPress: () => void; style?: StyleProp<TextStyle> };

/** Words within a sentence that lead somewhere. The platform's own text, which takes the sentence's size. */
export const InlineLink = ({ children, onPress, style }: InlineLinkProps) => (
  <Text
    style={[styles.link, { color: useTheme().colors.link_01 }, style]}
    accessibilityRole="link"
    onPress={onPress}
    {...{ tabIndex: 0, ...onKeys({ Enter: onPress }) }}
  >
    {children}
  </Text>
);

const styles = StyleSheet.create({ link: { fontFamily: fonts.medium, textDecorationLine: 'underline' } });
