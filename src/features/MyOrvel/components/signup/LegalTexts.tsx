import { Pressable, StyleSheet, Text } from 'react-native';
import { fonts, H14, spacing, useTheme } from '@/designSystem';
import { onKeys } from '@/designSystem/inputs/onKeys';
import { translate } from '@/i18n/translate';
import { InlineLink } from '../InlineLink';
import { type CheckProps, CheckRow } from './CheckRow';

type AgreementRowProps = CheckProps & { onPressTerms: () => void; onPressPrivacy: () => void };

/** The agreement with the terms and the privacy policy. A phone's screen reader offers its links as actions. */
export function AgreementRow({ onPressTerms, onPressPrivacy, ...consent }: AgreementRowProps) {
  const first = translate('myorvel.account.privacyAgreement.firstPart');
  const terms = translate('myorvel.account.privacyAgreement.privacyTermsConditions');
  const second = translate('myorvel.account.privacyAgreement.secondPart');
  // The German text begins with a blank, which would be underlined.
  const privacy = translate('myorvel.account.privacyAgreement.privacyConfidentialityPolicy').trim();
  const third = translate('myorvel.account.privacyAgreement.thirdPart');

  const follow = (link: string) => {
    if (consent.disabled) return;
    if (link === 'terms') onPressTerms();
    if (link === 'privacy') onPressPrivacy();
  };

  return (
    <CheckRow
      {...consent}
      sentence={[first, terms, second, privacy, third].join(' ')}
      accessibilityActions={[
        { name: 'terms', label: terms },
        { name: 'privacy', label: privacy },
      ]}
      onAccessibilityAction={({ nativeEvent }) => follow(nativeEvent.actionName)}
    >
      <Text>{`${first} `}</Text>
      <InlineLink onPress={() => follow('terms')}>{terms}</InlineLink>
      <Text>{` ${second} `}</Text>
      <InlineLink onPress={() => follow('privacy')}>{privacy}</InlineLink>
      <Text>{` ${third}`}</Text>
    </CheckRow>
  );
}

/** Where to read what becomes of the data. The whole note is the link. */
export function PolicyNote({ onPress }: { onPress: () => void }) {
  const { text_02, link_01 } = useTheme().colors;
  return (
    <Pressable style={styles.note} onPress={onPress} {...onKeys({ Enter: onPress })} accessibilityRole="link">
      <H14 style={styles.text} fontFamily={fonts.book} color={text_02}>
        {translate('myorvel.account.policyText')}{' '}
        <H14 style={styles.link} fontFamily={fonts.medium} color={link_01}>
          {translate('myorvel.account.policyLink')}
        </H14>
      </H14>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  note: { paddingVertical: spacing['spacing-02'] },
  text: { textAlign: 'center' },
  link: { textDecorationLine: 'underline' },
});
