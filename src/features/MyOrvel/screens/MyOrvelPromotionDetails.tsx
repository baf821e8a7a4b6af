import { useEffect } from 'react';
import { HeaderDeleteButton } from '@/designSystem';
import { openLink } from '@/designSystem/alerts/openLink';
import { Page } from '@/designSystem/headers/Page';
import { translate } from '@/i18n/translate';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { useAppDispatch } from '@/store/hooks';
import { MessageDetail } from '../components/inbox/MessageDetail';
import { MyOrvelNavigationActions as moves } from '../hooks/navigation';
import type { InboxMessage } from '../records';
import { deleteMessage, markMessageAsRead } from '../state/communication/actions';

declare module '@/navigation/routes' {
  interface RouteParams {
    MyOrvelPromotionDetails: { message: InboxMessage };
  }
}

/** One message, as it was when it was chosen. Opening it marks it read. */
export function MyOrvelPromotionDetails({ navigation }: ScreenProps<'MyOrvelPromotionDetails'>) {
  const dispatch = useAppDispatch();
  const message = navigation.getParam('message');
  useEffect(() => {
    dispatch(markMessageAsRead({ message, isRead: true }));
  }, [dispatch, message]);

  const goBack = () => moves.navigateBackwards(navigation);
  const markAsUnread = () => {
    dispatch(markMessageAsRead({ message, isRead: false }));
    goBack();
  };

  return (
    <Page
      title={message.title || translate('settings.promotions.title')}
      onBack={goBack}
      action={{
        label: translate('global.delete'),
        content: <HeaderDeleteButton />,
        onPress: () => dispatch(deleteMessage({ message, routeKey: navigation.state.key })),
      }}
    >
      <MessageDetail message={message} onOpenLink={openLink} onMarkAsUnread={markAsUnread} />
    </Page>
  );
}
