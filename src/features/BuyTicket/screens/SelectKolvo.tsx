import { useState } from 'react';
import { ScrollView } from 'react-native';
import { clearOfFloatingButton, FloatingButton } from '@/designSystem';
import { Page } from '@/designSystem/headers/Page';
import type { TravelerCard } from '@/features/MyOrvel/records';
import { translate } from '@/i18n/translate';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { KolvoCardList } from '../components/travellers/KolvoCardList';
import { updateKolvoCard } from '../state/actions';

declare module '@/navigation/routes' {
  interface RouteParams {
    SelectKolvo: { travelerCard?: TravelerCard[] };
  }
}

/** Which of the traveller's cards is to open the car park. */
export function SelectKolvo({ navigation }: ScreenProps<'SelectKolvo'>) {
  const [chosen, setChosen] = useState('');
  const cards = navigation.getParam('travelerCard');
  if (!cards) return null;

  const store = () => {
    navigation.dispatch(updateKolvoCard({ selectedKolvoCard: chosen }));
    navigation.goBack();
  };

  return (
    <Page title={translate('purchases.kolvo.card.kolvoCard')} onBack={() => navigation.goBack()}>
      <ScrollView {...clearOfFloatingButton()}>
        <KolvoCardList buttonProps={cards} onSelect={setChosen} />
      </ScrollView>
      <FloatingButton
        type="primary"
        text={translate('purchases.kolvo.card.useCard') + chosen}
        disabled={!chosen}
        onPress={store}
        doesNetworkRequest
        // Leaves a number in large letters its line.
        style={{ paddingHorizontal: 0 }}
      />
    </Page>
  );
}
