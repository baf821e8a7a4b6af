/*
 * A centred title and text above a button that leads to changing the passenger's name. The block
 * neither reads nor stores a name; it only reports the press to its parent.
 */
import { StyleSheet, View } from 'react-native';
import { Button, fonts, H14, H15, spacing, useTheme } from '@/designSystem';
import { translate } from '@/i18n/translate';

/** Tickets are in the buyer's name, unless it is changed here. */
export function PassengerInfo({ editPassengersName }: { editPassengersName: () => void }) {
  // The separator's colour comes from the theme at each render, so it is set inline, while its
  // width stays in the static styles.
  const { text_01, text_02, cell_separator_01 } = useTheme().colors;
  return (
    <View style={[styles.block, { borderBottomColor: cell_separator_01 }]}>
      <H15 fontFamily={fonts.bold} color={text_01} style={styles.centred}>
        {translate('checkout.changeTravelerWarning.title')}
      </H15>
      <H14 fontFamily={fonts.book} color={text_02} style={styles.centred}>
        {translate('checkout.changeTravelerWarning.text')}
      </H14>
      <Button
        type="tertiary"
        text={translate('checkout.changeTravelerWarning.changeNameBtn')}
        onPress={() => editPassengersName()}
        style={styles.button}
      />
    </View>
  );
}

/**
 * The maximum width of 100% keeps a long translated button text inside the block's side padding.
 */
const styles = StyleSheet.create({
  block: {
    gap: spacing['spacing-02'],
    paddingHorizontal: spacing['spacing-05'],
    paddingTop: spacing['spacing-04'],
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  centred: { textAlign: 'center' },
  button: { alignSelf: 'center', maxWidth: '100%', marginTop: spacing['spacing-03'] },
});
