/*
 * Draws the read-only rows of the account details: a title with a text, the chosen gender, or a
 * question with a switch. Each row puts a Cell without onPress inside one accessible View, so a
 * screen reader gets a single label and state instead of the separate parts. The rows share one
 * createStyles and receive its result as `styles` through withTheme.
 */
import { StyleSheet, View, type ViewProps } from 'react-native';
import {
  H14,
  H17,
  RadioButtonIcon,
  Switch,
  spacing,
  type Theme,
  type Themed,
  withTheme,
} from '@/designSystem';
import { translate } from '@/i18n/translate';
import { roleInBrowser } from '@/services/accessibility';
import type { User } from '../../records';
import { Cell } from '../Cell';

const createStyles = ({ colors }: Theme) =>
  StyleSheet.create({
    lines: { flex: 1, gap: spacing['spacing-02'] },
    title: { color: colors.text_03 },
    value: { color: colors.text_01 },
    choices: { flexDirection: 'row', flexWrap: 'wrap', columnGap: spacing['spacing-07'] },
    choice: { flexDirection: 'row', alignItems: 'center', gap: spacing['spacing-03'] },
    question: { flex: 1, color: colors.text_01 },
  });

type Styled = Themed<typeof createStyles>;

/**
 * A title "Name" with the value "Ann" is spoken as "Name. Ann". A missing or empty value leaves
 * the title alone, without a stray full stop.
 */
const spoken = (title: string, value?: string) => (value ? `${title}. ${value}` : title);

/** A cell that a screen reader reads as one. */
const Row = ({ children, ...speech }: ViewProps) => (
  <View accessible {...speech}>
    <Cell>{children}</Cell>
  </View>
);

export const TextRow = withTheme(
  createStyles,
  ({ title, value, styles }: { title: string; value?: string } & Styled) => (
    <Row accessibilityLabel={spoken(title, value)} {...roleInBrowser('group')}>
      <View style={styles.lines}>
        <H14 style={styles.title}>{title}</H14>
        {value ? <H17 style={styles.value}>{value}</H17> : null}
      </View>
    </Row>
  ),
);

/**
 * Turns the values of the record into the names used in the translation keys. The order of the
 * entries is also the order of the choices on screen.
 */
const genders = { MALE: 'male', FEMALE: 'female' } as const;

export const GenderRow = withTheme(
  createStyles,
  ({ gender, styles, theme }: Pick<User, 'gender'> & Styled) => {
    const title = translate('myorvel.account.genderTitle');
    // Without a gender there is nothing to mark, so only the title is shown, and the lookups in
    // `genders` below always have a key.
    if (!gender) return <TextRow title={title} />;
    // Both choices are drawn, but the row is spoken as one checked radio button. For FEMALE the
    // label holds the title and the long text for female, and only the second icon is checked.
    return (
      <Row
        accessibilityRole="radio"
        accessibilityLabel={spoken(title, translate(`myorvel.account.gender.${genders[gender]}.long`))}
        aria-checked
        aria-disabled
      >
        <View style={styles.lines}>
          <H14 style={styles.title}>{title}</H14>
          <View style={styles.choices}>
            {Object.values(genders).map((name) => (
              <View key={name} style={styles.choice}>
                {/* Grey, yet not so faint that nobody sees which is chosen. */}
                <RadioButtonIcon
                  circleIcon
                  isChecked={name === genders[gender]}
                  color={theme.colors.text_04}
                />
                <H17 style={styles.value}>{translate(`myorvel.account.gender.${name}.short`)}</H17>
              </View>
            ))}
          </View>
        </View>
      </Row>
    );
  },
);

export const PromotionsRow = withTheme(createStyles, ({ isOn, styles }: { isOn: boolean } & Styled) => {
  const text = translate('myorvel.account.commercialProposalText');
  // The row itself carries the role, the text and the state. The Switch is therefore hidden from
  // screen readers, with one property for Android and one for iOS, or the same setting would be
  // met twice.
  return (
    <Row accessibilityRole="switch" accessibilityLabel={text} aria-checked={isOn} aria-disabled>
      <H14 style={styles.question}>{text}</H14>
      <Switch
        value={isOn}
        onValueChange={() => {}}
        disabled
        importantForAccessibility="no-hide-descendants"
        accessibilityElementsHidden
      />
    </Row>
  );
});
