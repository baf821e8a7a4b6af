/*
 * A help text offers two ways to reach support, in one of two shapes chosen by the screen reader
 * flag in the store. Both shapes draw the same sentence and call the same two handlers.
 */
import { StyleSheet, View } from 'react-native';
import { H14, useTheme } from '@/designSystem';
import { translate } from '@/i18n/translate';
import { isScreenReaderEnabled } from '@/store/app/selectors';
import { useAppSelector } from '@/store/hooks';
import { useContactSupport } from '../../hooks/useContactSupport';
import { InlineLink } from '../InlineLink';

const FACEBOOK = 'Facebook';

/** A sentence with two links. A phone's screen reader finds none within a text: it gets one link with two actions. */
export function HelpLine() {
  const { text_02 } = useTheme().colors;
  const { byFacebook, byPhone } = useContactSupport();
  const isOneElement = useAppSelector(isScreenReaderEnabled);
  const help = translate('myorvel.account.forgotEmail');
  const or = translate('global.or');
  const telephone = translate('global.telephone');

  // Within the single element the sentence is hidden from the screen reader, since the wrapper's
  // label already speaks the same words.
  const sentence = (
    <H14 color={text_02} style={styles.sentence} aria-hidden={isOneElement}>
      {help} <InlineLink onPress={byFacebook}>{FACEBOOK}</InlineLink> {or}{' '}
      <InlineLink onPress={byPhone}>{telephone}</InlineLink>.
    </H14>
  );

  // Without a screen reader the two inline links are pressed directly, and no wrapper is needed.
  if (!isOneElement) return sentence;
  return (
    <View
      accessible
      accessibilityRole="link"
      accessibilityLabel={`${help} ${FACEBOOK} ${or} ${telephone}.`}
      accessibilityActions={[
        { name: 'facebook', label: FACEBOOK },
        { name: 'phone', label: telephone },
      ]}
      onAccessibilityAction={({ nativeEvent: { actionName } }) => {
        // These names must match those in the list of actions above, else choosing an action does
        // nothing.
        if (actionName === 'facebook') byFacebook();
        if (actionName === 'phone') byPhone();
      }}
    >
      {sentence}
    </View>
  );
}

const styles = StyleSheet.create({ sentence: { textAlign: 'center' } });
