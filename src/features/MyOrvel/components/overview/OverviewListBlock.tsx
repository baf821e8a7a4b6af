/*
 * The top of the account overview and its menu are drawn here as two independent blocks. The first
 * shows a picture that follows the theme and, given a name, the name with a button; the second
 * turns a list of items into rows.
 */
import { Image, StyleSheet, View } from 'react-native';
import { Button, fonts, H22, spacing, useTheme } from '@/designSystem';
import { translate } from '@/i18n/translate';
import type { OverviewListItem } from '../../rules/overview';
import { ListBlockItem } from './ListBlockItem';

/**
 * The keys are the theme's names, by which the picture is looked up. The bundler needs each path
 * written out as a literal, so it can't be built from the name.
 */
const logos = {
  light: require('@/assets/images/accountLogoLight.png'),
  dark: require('@/assets/images/accountLogoDark.png'),
};

/** The account's picture; with a name, also that and the way to the account's details. */
export function TitleBlock({ textTitle, onPress }: { textTitle?: string; onPress?: () => void }) {
  const { themeName, colors } = useTheme();
  return (
    <View style={styles.block}>
      <Image source={logos[themeName]} style={styles.logo} resizeMode="contain" aria-hidden />
      {textTitle ? (
        <>
          <H22
            fontFamily={fonts.medium}
            color={colors.text_01}
            style={styles.name}
            maxFontSizeMultiplier={1.5}
            accessibilityRole="text"
            // A name in capitals would be spelt out.
            accessibilityLabel={textTitle.toLowerCase()}
          >
            {textTitle}
          </H22>
          <Button
            type="link"
            text={translate('myorvel.account.editAccount')}
            style={styles.details}
            onPress={onPress}
          />
        </>
      ) : null}
    </View>
  );
}

/**
 * The type is the React key and must differ within the list. Hidden items are passed on too, and
 * the row itself then draws nothing.
 */
export const ListBlock = ({ listItems }: { listItems: readonly OverviewListItem[] }) => (
  <View>
    {listItems.map((item, index) => (
      <ListBlockItem key={item.type} {...item} index={index} />
    ))}
  </View>
);

const styles = StyleSheet.create({
  block: { alignItems: 'center', paddingHorizontal: spacing['spacing-05'] },
  logo: { width: 132, height: 104 },
  name: { maxWidth: '100%', marginTop: spacing['spacing-04'], textAlign: 'center' },
  details: { marginBottom: 0 },
});
