import { Pressable, type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { onKeys } from '../inputs/onKeys';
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

export function AlertLink({ link, style, moreInfo, onLinkPress }: AlertLinkProps) {
  const follow = () => onLinkPress(undefined, link.url);
  return (
    <Pressable style={styles.link} onPress={follow} accessibilityRole="link" {...onKeys({ Enter: follow })}>
      <Text style={[style, styles.text]} fontFamily={fonts.medium}>
        {link.name ?? moreInfo}
      </Text>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  link: { minHeight: 44, justifyContent: 'center' },
  text: { textDecorationLine: 'underline' },
});
