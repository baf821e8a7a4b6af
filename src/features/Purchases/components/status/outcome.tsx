import { useIsFocused } from '@react-navigation/native';
import { useRef } from 'react';
import { Image, StyleSheet, type TextInstance, View } from 'react-native';
import { fonts, H16, H20, OrvelLoader, spacing, useTheme } from '@/designSystem';
import { readAsOne } from '@/designSystem/selection/readAsOne';
import { useFocusOnScreenFocus } from '@/services/accessibility';
import type { Verdict } from '../../rules/verdict';

/* The top of a result screen, on the operation colour: a picture, the verdict, and a word on it. */

const PICTURE_SIZE = 96;

const pictureOf = (icon: Verdict['icon']) =>
  icon === 'Sad'
    ? require('@/assets/icons/ticketing-status-sad.png')
    : require('@/assets/icons/ticketing-status-smile.png');

/** Loader and faces take the same room, so that nothing moves when one follows the other. */
export const PurchaseStatusIcon = ({ iconToShow }: { iconToShow: Verdict['icon'] }) => (
  <View style={styles.icon} aria-hidden>
    {iconToShow === 'Loading' ? (
      <OrvelLoader />
    ) : (
      <Image source={pictureOf(iconToShow)} style={styles.face} />
    )}
  </View>
);

/** The heading of a screen whose header holds nothing but a cross. */
export function PurchaseStatusTitle({ text }: { text: string }) {
  const title = useRef<TextInstance>(null);
  useFocusOnScreenFocus(useIsFocused(), title);
  return (
    <H20
      ref={title}
      style={styles.centred}
      fontFamily={fonts.bold}
      color={useTheme().colors.operation_text_01}
      maxFontSizeMultiplier={1.6}
      accessibilityRole="header"
    >
      {text}
    </H20>
  );
}

type ConfirmationProps = { message: string; email?: string; showEmail?: boolean };

export function PurchaseStatusConfirmation({ message, email, showEmail }: ConfirmationProps) {
  // The second white is a shade too faint on the light theme's ground.
  const color = useTheme().colors.operation_text_01;
  const address = showEmail ? email : undefined;
  const accessibilityLabel = address ? `${message} ${address}` : message;
  return (
    <View style={styles.confirmation} {...readAsOne({ accessibilityLabel, accessibilityRole: 'text' }, [])}>
      <H16 style={styles.centred} fontFamily={fonts.book} color={color}>
        {message}
      </H16>
      {address ? (
        <H16
          style={[styles.centred, styles.address]}
          fontFamily={fonts.book}
          color={color}
          maxFontSizeMultiplier={1.5}
        >
          {address}
        </H16>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  icon: {
    height: PICTURE_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    marginBottom: spacing['spacing-06'],
  },
  face: { width: PICTURE_SIZE, height: PICTURE_SIZE },
  centred: { textAlign: 'center' },
  confirmation: { marginTop: spacing['spacing-03'], marginBottom: spacing['spacing-06'] },
  address: { textDecorationLine: 'underline' },
});
