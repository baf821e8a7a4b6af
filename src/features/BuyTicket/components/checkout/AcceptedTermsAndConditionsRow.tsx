/*
 * Draws the checkbox for the conditions, with two links inside its sentence. The same label, name
 * and `open` of each link serve the visible text and the accessibility actions, so both ways lead
 * to the same page. Whether the box is checked is kept by the owner, which hears of a press
 * through `onToggle`.
 */
import type { Ref } from 'react';
import { StyleSheet, Text, View, type ViewInstance } from 'react-native';
import { fonts, spacing } from '@/designSystem';
import { InlineLink } from '@/features/MyOrvel/components/InlineLink';
import { CheckRow } from '@/features/MyOrvel/components/signup/CheckRow';
import type { LanguageCode } from '@/i18n/languages';
import { translate } from '@/i18n/translate';
import { isScreenReaderEnabled } from '@/store/app/selectors';
import { useAppSelector } from '@/store/hooks';
import { conditionLinks } from '../../hooks/conditionLinks';

type Props = {
  ref?: Ref<ViewInstance>;
  /**
   * Only displayed here: the row does not change it by itself.
   */
  hasAcceptedTermsAndConditions: boolean;
  /** The traveller has tried to pay without them. */
  isMissed?: boolean;
  /**
   * Also called by a press on a link while a screen reader is on.
   */
  onToggle: () => void;
  language: LanguageCode;
};

/** The agreement with the conditions of sale and of travel. A phone's screen reader offers its links as actions. */
export function AcceptedTermsAndConditionsRow({
  ref,
  hasAcceptedTermsAndConditions,
  isMissed,
  onToggle,
  language,
}: Props) {
  const isScreenReaderOn = useAppSelector(isScreenReaderEnabled);
  // `name` ties an action to its link: the handler below looks up the link by the name that the
  // event carries, and does nothing when neither fits.
  const { sale, travel } = conditionLinks(language);
  // The two fixed parts and the two labels are put together twice, as one plain string for
  // `sentence` and as text with links. A change in their order has to be made in both.
  const first = translate('payments.terms.acceptOrvelSalesFirstPart');
  const between = translate('payments.terms.acceptOrvelSalesThirdPart');

  // A screen reader's double tap lands in the middle of the row, where a link may be.
  const draw = ({ label, open }: typeof sale) => (
    <InlineLink onPress={isScreenReaderOn ? onToggle : open} style={styles.italic}>
      {label}
    </InlineLink>
  );

  return (
    <View style={styles.row}>
      <CheckRow
        ref={ref}
        isChecked={hasAcceptedTermsAndConditions}
        error={isMissed ? translate('payments.terms.acceptAlertDescription') : undefined}
        disabled={false}
        onToggle={onToggle}
        sentence={[first, sale.label, between, travel.label].join(' ')}
        accessibilityActions={[sale, travel].map(({ name, label }) => ({ name, label }))}
        onAccessibilityAction={({ nativeEvent }) =>
          [sale, travel].find(({ name }) => name === nativeEvent.actionName)?.open()
        }
      >
        <Text style={styles.italic}>
          {first} {draw(sale)} {between} {draw(travel)}
        </Text>
      </CheckRow>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { paddingHorizontal: spacing['spacing-05'], paddingTop: spacing['spacing-03'] },
  italic: { fontFamily: fonts.bookItalic },
});
