/*
 * Draws a centred column with a picture, a title, a description and a button, for a place that has
 * nothing else to show. A part whose prop is missing or empty is left out altogether, so that the
 * gaps of the column fall between parts that are there.
 */
import { Image, type ImageSourcePropType, StyleSheet, View } from 'react-native';
import { Button, fonts, H14, H16, spacing, useTheme } from '@/designSystem';

type Props = {
  image?: ImageSourcePropType;
  title?: string;
  description?: string;
  btnText?: string;
  /**
   * The button needs this as well as btnText; with one of the two alone no button is drawn.
   */
  onPress?: () => void;
};

/** Says why there are no favourites to see. */
export function TravelAlertsPlaceholder({ image, title, description, btnText, onPress }: Props) {
  const { text_01, text_02 } = useTheme().colors;
  return (
    <View style={styles.column}>
      {image ? <Image source={image} style={styles.image} resizeMode="contain" aria-hidden /> : null}
      {title ? (
        <H16 fontFamily={fonts.book} fontWeight="600" color={text_01} style={styles.text}>
          {title}
        </H16>
      ) : null}
      {description ? (
        <H14 fontFamily={fonts.book} color={text_02} style={styles.text}>
          {description}
        </H14>
      ) : null}
      {btnText && onPress ? (
        <Button type="tertiary" text={btnText} onPress={onPress} style={styles.button} />
      ) : null}
    </View>
  );
}

/**
 * The column fills the height that its parent offers, so the parent has to grow too for the
 * contents to end up in the middle.
 */
const styles = StyleSheet.create({
  column: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing['spacing-04'],
    padding: spacing['spacing-06'],
  },
  image: { width: 93, height: 77, marginBottom: spacing['spacing-03'] },
  text: { maxWidth: '100%', textAlign: 'center' },
  button: { minWidth: 223, maxWidth: '100%', marginTop: spacing['spacing-04'] },
});
