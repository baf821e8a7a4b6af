/*
 * Lays out a user's account as one scrolling list: the details first, then the sections for the
 * password and for deletion, and last a reference to the website. The data only flows down from
 * `user`, and nothing is edited here. Presses leave through handleChangePassword or through the
 * functions that accountPages returns for the given language.
 */
import { Pressable, ScrollView, StyleSheet, Text } from 'react-native';
import { fonts, H14, spacing, useTheme } from '@/designSystem';
import type { LanguageCode } from '@/i18n/languages';
import { type TextKey, translate } from '@/i18n/translate';
import { readDate } from '@/utils/dates/date';
import { accountPages } from '../../hooks/accountPages';
import type { User } from '../../records';
import { profileLanguageToLanguage, writeName } from '../../rules/user';
import { ListBlockItem } from '../overview/ListBlockItem';
import { GenderRow, PromotionsRow, TextRow } from './DetailRows';

/**
 * The `row` key serves twice: as it stands it is the type of the list item, and translated it is
 * the title. Each section has a single item, hence the fixed index 0.
 */
function Section({ heading, row, onPress }: { heading: TextKey; row: TextKey; onPress: () => void }) {
  const { text_02 } = useTheme().colors;
  return (
    <>
      <H14
        style={styles.heading}
        fontFamily={fonts.medium}
        color={text_02}
        accessibilityRole="header"
        aria-level={2}
      >
        {translate(heading)}
      </H14>
      <ListBlockItem type={row} title={translate(row)} index={0} onPress={onPress} />
    </>
  );
}

/**
 * The sentence is translated in three parts so that the middle one can look like a link. The whole
 * sentence is the button, not just those words.
 */
function WebsiteReference({ onPress }: { onPress: () => void }) {
  const { text_02, link_01 } = useTheme().colors;
  // `as const` keeps 1, 2 and 3 as literal types, so the built keys can be checked as the three
  // that end in part1, part2 and part3.
  const [before, link, after] = ([1, 2, 3] as const).map((part) =>
    translate(`myorvel.account.updateAccountWebsiteReference.part${part}`),
  );
  // The label joins the parts with spaces, so they are read as one sentence. On screen the third
  // part follows the link directly, without an added space.
  return (
    <Pressable
      style={styles.reference}
      onPress={onPress}
      accessibilityRole="button"
      accessibilityLabel={[before, link, after].join(' ')}
    >
      <H14 color={text_02}>
        {before} <Text style={{ color: link_01, fontFamily: fonts.medium }}>{link}</Text>
        {after}
      </H14>
    </Pressable>
  );
}

/**
 * `language` picks the website pages to open. It is separate from `user.language`, which is only
 * shown as a detail.
 */
type UserInfoProps = { user: User; language: LanguageCode; handleChangePassword: () => void };

/** The account as it stands. All but the password is changed on the website. */
export function UserInfo({ user, language, handleChangePassword }: UserInfoProps) {
  const { openAccount, openDeletion } = accountPages(language);
  // May be empty when the profile's language has no counterpart; the row then shows its title
  // alone.
  const contactLanguage = profileLanguageToLanguage(user.language);
  // A missing birth date skips readDate, and TextRow then leaves out the value. A birth date of 5
  // March 1990 is shown as 05-03-1990. The e-mail address is put in lower case for display only;
  // the record is left as it was.
  return (
    <ScrollView style={{ backgroundColor: useTheme().colors.grouped_background_ui_01 }}>
      <TextRow title={translate('myorvel.account.firstNameTitle')} value={writeName(user.firstname)} />
      <TextRow title={translate('myorvel.account.lastNameTitle')} value={writeName(user.lastname)} />
      <TextRow
        title={translate('myorvel.account.birthDateTitle')}
        value={user.birthdate && readDate(user.birthdate).format('DD-MM-YYYY')}
      />
      <GenderRow gender={user.gender} />
      <TextRow title={translate('myorvel.account.emailTitle')} value={user.email.toLowerCase()} />
      <TextRow
        title={translate('myorvel.account.communicationLanguage')}
        value={contactLanguage && translate(`settings.languages.${contactLanguage}`)}
      />
      <PromotionsRow isOn={user.isPromoAllowed} />
      <Section
        heading="myorvel.account.passwordTitle"
        row="myorvel.account.changePassword"
        onPress={handleChangePassword}
      />
      <Section
        heading="myorvel.account.deleteAccountTitle"
        row="myorvel.account.deleteAccountAction"
        onPress={openDeletion}
      />
      <WebsiteReference onPress={openAccount} />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  heading: {
    marginHorizontal: spacing['spacing-05'],
    marginTop: spacing['spacing-06'],
    marginBottom: spacing['spacing-03'],
  },
  reference: { marginVertical: spacing['spacing-03'], padding: spacing['spacing-05'] },
});
