import { Pressable, type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { fonts } from '../typography/fonts';
import { Text } from '../typography/text';

export type Link = { url: string; name?: string };

type AlertLinkProps = {
  link: Link;
  style?: StyleProp<TextStyle>;
  /** Names a link that has no name. */
  moreInfo?: string;
  onLinkPress: (event: undefined, address: string) => void;
};

export const AlertLink = ({ link, style, moreInfo, onLinkPress }: AlertLinkProps) => (
  <Pressable style={styles.link} onPress={() => onLinkPress(undefined, link.url)} accessibilityRole="link">
    <Text style={[style, styles.text]} fontFamily={fonts.medium}>
      {link.name ?? moreInfo}
    </Text>
  </Pressable>
);

const styles = StyleSheet.create({
  link: { minHeight: 44, justifyContent: 'center' },
  text: { textDecorationLine: 'underline' },
});
