import { useCallback } from 'react';
import { ScrollView } from 'react-native';
import { NoDataAvailable } from '@/designSystem';
import { Page } from '@/designSystem/headers/Page';
import { translate } from '@/i18n/translate';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { useAppSelector } from '@/store/hooks';
import { MessageListItem } from '../components/inbox/MessageListItem';
import { MyOrvelNavigationActions as moves } from '../hooks/navigation';
import type { InboxMessage } from '../records';
import { getMessages } from '../state/communication/selectors';

function MessageList({ navigation }: ScreenProps) {
  const messages = useAppSelector(getMessages);
  const open = useCallback(
    (message: InboxMessage) => moves.navigateToMyOrvelPromotionDetails(navigation, { message }),
    [navigation],
  );

  if (messages.length === 0) {
    return <NoDataAvailable text={translate('settings.promotions.no-data')} maxFontSizeMultiplier={2} />;
  }
  return (
    <ScrollView>
      {messages.map((message) => (
        <MessageListItem key={message.notificationId} message={message} onPress={open} />
      ))}
    </ScrollView>
  );
}

/** The inbox. */
export const MyOrvelPromotions = ({ navigation }: ScreenProps) => (
  <Page title={translate('settings.promotions.title')} onBack={() => moves.navigateBackwards(navigation)}>
    <MessageList navigation={navigation} />
  </Page>
);
