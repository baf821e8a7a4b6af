import { Pressable, StyleSheet } from 'react-native';
import { fonts, H14, useTheme } from '@/designSystem';
import { onKeys } from '@/designSystem/inputs/onKeys';

type Props = { text: string; onPress: () => void };

/** A link on the voucher's colour. */
export const CardLink = ({ text, onPress }: Props) => (
  <Pressable role="link" onPress={onPress} {...onKeys({ Enter: onPress })} style={styles.link}>
    <H14 fontFamily={fonts.medium} color={useTheme().colors.link_inverse_01} style={styles.text}>
      {text}
    </H14>
  </Pressable>
);

const styles = StyleSheet.create({
  link: { minHeight: 44, alignSelf: 'flex-start', justifyContent: 'center' },
  text: { textDecorationLine: 'underline' },
});
