import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { isTrivoIndustrializationEnabled } from '@/config/settings';
import { useTheme } from '@/designSystem';
import { AndroidBackButtonListener } from '@/navigation/AndroidBackButtonListener';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { ClaimOutcomeView } from '../components/ClaimOutcomeView';
import { claimIsRunning } from '../rules/claimOutcome';
import { claimVoucher } from '../state/actions';

/**
 * Claims the voucher that was looked up. The worker leads on, whatever comes of it: behind the screen, the voucher
 * could still be left as if it were not being claimed.
 */
export function VoucherClaimingContainer({ navigation }: ScreenProps) {
  const { operation_ui_01 } = useTheme().colors;
  useEffect(() => {
    if (isTrivoIndustrializationEnabled()) navigation.dispatch(claimVoucher());
    // Switched off since: nothing would ever lead on.
    else navigation.goBack();
  }, [navigation]);
  return (
    <AndroidBackButtonListener isCustomBackHandlerAndroid>
      <View style={[styles.screen, { backgroundColor: operation_ui_01 }]}>
        <ClaimOutcomeView {...claimIsRunning} />
      </View>
    </AndroidBackButtonListener>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1 } });
