/*
 * A sentence about a forgotten password and a missing activation mail is built from two parts,
 * each with link words between plain words. The language decides the wording, and the screen
 * reader flag decides how much of each part can be pressed. Both forms of a part share the same
 * label and handler.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { fonts, H14, spacing, useTheme } from '@/designSystem';
import { onKeys } from '@/designSystem/inputs/onKeys';
import type { LanguageCode } from '@/i18n/languages';
import { translate } from '@/i18n/translate';
import { getSignInHelp, type HelpPart } from '../../rules/overview';

type PartProps = HelpPart & { label: string; isWholeLink: boolean; onPress: () => void };

/** A finger aims at the words that look like a link; for a screen reader the whole part is one. */
function Part({ before, link, after, label, isWholeLink, onPress }: PartProps) {
  const { colors } = useTheme();
  // Shared by both forms, so that they can't drift apart. The const assertion keeps the role as
  // the literal "link" rather than any string.
  const asLink = { role: 'link', 'aria-label': label, onPress, ...onKeys({ Enter: onPress }) } as const;
  // Words before or after the link may be missing, and then no empty text is drawn. The others are
  // hidden from the screen reader, as the label speaks for the part.
  const plain = (words?: string) =>
    words ? (
      <H14 color={colors.text_02} style={styles.words} aria-hidden>
        {words}
      </H14>
    ) : null;
  const linkWords = (pressed: boolean) => (
    <H14
      fontFamily={fonts.medium}
      color={pressed ? colors.link_pressed_01 : colors.link_01}
      style={styles.words}
    >
      {link}
    </H14>
  );

  // As a whole link the part has no pressed colour. Otherwise only the link words react, with 8
  // points more above and below to make them easier to hit.
  return isWholeLink ? (
    <Pressable {...asLink} style={styles.wrapping}>
      {plain(before)}
      {linkWords(false)}
      {plain(after)}
    </Pressable>
  ) : (
    <View style={styles.wrapping}>
      {plain(before)}
      <Pressable {...asLink} style={styles.link} hitSlop={{ top: 8, bottom: 8 }}>
        {({ pressed }) => linkWords(pressed)}
      </Pressable>
      {plain(after)}
    </View>
  );
}

type SignInHelpProps = {
  language: LanguageCode;
  isScreenReaderEnabled: boolean;
  onResetPassword: () => void;
  onResendMail: () => void;
};

/** One sentence for those who can't log in. */
export function SignInHelp({
  language,
  isScreenReaderEnabled,
  onResetPassword,
  onResendMail,
}: SignInHelpProps) {
  // Each part comes split into before, link and after, so the place of the link words within the
  // sentence can differ by language.
  const { password, activation } = getSignInHelp(language);
  return (
    <View style={[styles.wrapping, styles.sentence]}>
      <Part
        {...password}
        label={translate('myorvel.account.accessibility.resetPassword')}
        isWholeLink={isScreenReaderEnabled}
        onPress={onResetPassword}
      />
      <Part
        {...activation}
        label={translate('myorvel.account.accessibility.activationEmail')}
        isWholeLink={isScreenReaderEnabled}
        onPress={onResendMail}
      />
    </View>
  );
}

/**
 * Wrapping applies within a part and between the two, so a narrow screen breaks the sentence into
 * centred lines.
 */
const styles = StyleSheet.create({
  sentence: { paddingHorizontal: spacing['spacing-05'] },
  wrapping: { maxWidth: '100%', flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center' },
  link: { maxWidth: '100%' },
  words: { paddingVertical: spacing['spacing-02'], textAlign: 'center' },
});
