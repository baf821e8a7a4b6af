import { type ImageSourcePropType, Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { Button, fonts, H14, H20, spacing, Ticket, TintedImage, useTheme } from '@/designSystem';
import { HeaderRightButton, LegacyHeader } from '@/designSystem/headers/LegacyHeader';
import { translate } from '@/i18n/translate';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { PurchasesNavigationActions } from '../hooks/navigation';
import { mockedTicketData, mockedTicketStatus } from '../rules/sampleTickets';

type PanelProps = {
  resultImage: ImageSourcePropType;
  title: string;
  description: string;
  /** Without its text, a way on is not offered. */
  gotoPurchase?: string;
  tryAgain?: string;
  onGotoPurchase: () => void;
  onTryAgain: () => void;
};

function TicketStatusPanel(props: PanelProps) {
  const { text_01, text_02, link_01 } = useTheme().colors;
  return (
    <View style={styles.panel}>
      <TintedImage source={props.resultImage} size={64} color={text_01} style={styles.face} />
      <H20 fontFamily={fonts.bold} color={text_01} style={styles.centred}>
        {props.title}
      </H20>
      <H14 color={text_02} style={styles.centred}>
        {props.description}
      </H14>
      {props.gotoPurchase && (
        <Pressable role="link" onPress={props.onGotoPurchase} style={styles.wayOn}>
          <H14 fontFamily={fonts.medium} color={link_01} style={styles.link}>
            {props.gotoPurchase}
          </H14>
        </Pressable>
      )}
      {props.tryAgain ? (
        <Button type="inverse" text={props.tryAgain} onPress={props.onTryAgain} style={styles.wayOn} />
      ) : null}
    </View>
  );
}

/** An e-ticket as it could look after its payment. What it shows is made up, and nothing leads here. */
export function ViewTicket({ navigation }: ScreenProps) {
  const { grouped_background_ui_01 } = useTheme().colors;
  return (
    <View style={[styles.screen, { backgroundColor: grouped_background_ui_01 }]}>
      <LegacyHeader
        isSafeAreaView
        textTitle={translate('tickets.eTicket')}
        rightButtonContent={<HeaderRightButton text={translate('global.buttons.done')} />}
        onPressRightButton={() => navigation.goBack()}
      />
      <ScrollView>
        <TicketStatusPanel
          {...mockedTicketStatus.success}
          onGotoPurchase={() => PurchasesNavigationActions.navigateToPurchasesOverView(navigation)}
          onTryAgain={() => PurchasesNavigationActions.navigateToNewPurchase(navigation)}
        />
        <Ticket
          {...mockedTicketData.success}
          backgroundColor={grouped_background_ui_01}
          styleContainer={styles.ticket}
        />
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  panel: {
    alignItems: 'center',
    gap: spacing['spacing-03'],
    marginTop: 20,
    marginHorizontal: 50,
  },
  face: { marginBottom: 15 },
  centred: { textAlign: 'center' },
  wayOn: { minWidth: 215, minHeight: 44, marginTop: 15, alignItems: 'center', justifyContent: 'center' },
  link: { textDecorationLine: 'underline' },
  ticket: { margin: 30 },
});
