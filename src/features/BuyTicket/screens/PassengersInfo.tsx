import { ScrollView, StyleSheet, View } from 'react-native';
import { clearOfFloatingButton, FloatingButton, fonts, H15, H16, spacing, useTheme } from '@/designSystem';
import { ClosablePage } from '@/designSystem/headers/ClosablePage';
import { AboveKeyboard } from '@/designSystem/inputs/AboveKeyboard';
import { alert } from '@/designSystem/overlays/alert';
import { FLOATING_BUTTON_HEIGHT } from '@/designSystem/theme/dimensions';
import { translate } from '@/i18n/translate';
import { AndroidBackButtonListener } from '@/navigation/AndroidBackButtonListener';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { useSwipeBack } from '@/navigation/useSwipeBack';
import { PassengerInfoInput } from '../components/travellers/PassengerInfoInput';
import { usePassengerNames } from '../hooks/usePassengerNames';

const askBeforeDiscarding = (discard: () => void) =>
  alert(
    translate('checkout.passengersInfo.discard.title'),
    translate('checkout.passengersInfo.discard.description'),
    [
      { text: translate('global.buttons.no'), style: 'cancel' },
      { text: translate('global.buttons.yes'), style: 'destructive', onPress: discard },
    ],
    { cancelable: false },
  );

/** Who travels with each ticket of the basket. */
export function PassengersInfo({ navigation }: ScreenProps) {
  const { text_01, text_02, ui_02 } = useTheme().colors;
  const names = usePassengerNames();
  const leave = () => navigation.goBack();
  const submit = () => {
    names.submit();
    leave();
  };
  const close = names.hasChanged ? () => askBeforeDiscarding(leave) : leave;
  useSwipeBack(!names.hasChanged);

  return (
    <ClosablePage title={translate('checkout.passengersInfo.title')} onClose={close}>
      <AndroidBackButtonListener isCustomBackHandlerAndroid={names.hasChanged} backHandlerAndroid={close} />
      <AboveKeyboard>
        <ScrollView keyboardShouldPersistTaps="handled" {...clearOfFloatingButton(FLOATING_BUTTON_HEIGHT)}>
          <View style={styles.body}>
            <H15 fontFamily={fonts.book} color={text_02}>
              {translate('checkout.passengersInfo.description')}
            </H15>
            {names.items.map(({ id, quote, firstname, lastname }, index) => (
              <View key={id} style={[styles.card, { backgroundColor: ui_02 }]}>
                <H16 fontFamily={fonts.bold} color={text_01}>
                  {quote.product.name}
                </H16>
                <PassengerInfoInput
                  index={index}
                  name={firstname}
                  lastname={lastname}
                  onChangeName={(text) => names.edit(id, { firstname: text })}
                  onChangeLastName={(text) => names.edit(id, { lastname: text })}
                />
              </View>
            ))}
          </View>
        </ScrollView>
      </AboveKeyboard>
      <FloatingButton
        type="primary"
        text={translate('global.buttons.submit')}
        disabled={!names.canSubmit}
        onPress={submit}
      />
    </ClosablePage>
  );
}

const styles = StyleSheet.create({
  body: { gap: spacing['spacing-05'], padding: spacing['spacing-05'] },
  card: { paddingHorizontal: spacing['spacing-05'], paddingTop: spacing['spacing-05'], borderRadius: 8 },
});
