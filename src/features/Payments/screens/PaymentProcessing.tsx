import { StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useTheme } from '@/designSystem';
import { useStatusBar } from '@/designSystem/headers/useStatusBar';
import { getCurrentOrderId } from '@/features/BuyTicket/state/selectors';
import { AndroidBackButtonListener } from '@/navigation/AndroidBackButtonListener';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { useAppSelector } from '@/store/hooks';
import { PaymentRedirectionPanel } from '../components/PaymentRedirectionPanel';
import { Processing } from '../components/Processing';
import { useRedirectionPanel } from '../hooks/useRedirectionPanel';
import { leaveOrderOpen } from '../state/actions';
import { getPurchaseStatusMessage } from '../state/selectors';

/** The wait while an order is made and paid. The workers lead on from it: behind it lies a pay button. */
export function PaymentProcessing({ navigation }: ScreenProps) {
  const backgroundColor = useTheme().colors.operation_ui_01;
  useStatusBar(backgroundColor);
  const message = useAppSelector(getPurchaseStatusMessage);
  const orderId = useAppSelector(getCurrentOrderId);
  // The traveller may have confirmed in the bank app, or may yet.
  const panel = useRedirectionPanel(
    navigation,
    () => orderId && navigation.dispatch(leaveOrderOpen({ orderId })),
  );

  return (
    <AndroidBackButtonListener isCustomBackHandlerAndroid backHandlerAndroid={panel.onClose}>
      <SafeAreaView style={[styles.screen, { backgroundColor }]}>
        <Processing text={message ?? ''} />
        <PaymentRedirectionPanel {...panel} />
      </SafeAreaView>
    </AndroidBackButtonListener>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
