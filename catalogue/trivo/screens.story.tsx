import { View } from 'react-native';
import { PurchaseStatus } from '@/features/Purchases/screens/PurchaseStatus';
import { setOrders, setReceivables } from '@/features/Purchases/state/purchases/actions';
import { VoucherOverviewContainer } from '@/features/Trivo/components/overview/VoucherOverviewContainer';
import { fetchTrivoVoucherSuccess } from '@/features/Trivo/state/actions';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { useWindowSize } from '@/platform/device';
import { loginOf } from '../examples/idTokens';
import { order, receivable } from '../examples/orders';
import { trivoVoucher } from '../examples/vouchers';
import { action, alertOn, Screen, Story, story, text } from '../storyKit';

const title = 'Features/Trivo/Screens';

const Overview = ({ navigation }: ScreenProps<'VoucherOverview'>) => (
  <VoucherOverviewContainer
    voucherCode={navigation.getParam('voucherCode')}
    onCancelRedeem={alertOn('on cancel')}
    onAccountLogin={alertOn('on login')}
    onClaim={action('onClaim')}
  />
);

export const voucherOverview = story({
  title,
  name: 'Voucher Overview',
  controls: { 'Voucher Code': text('123') },
  stored: [fetchTrivoVoucherSuccess({ voucher: trivoVoucher('123') })],
  Example: ({ controls, story }) => (
    <Story story={story}>
      <Screen
        key={controls['Voucher Code']}
        screen={Overview}
        params={{ voucherCode: controls['Voucher Code'] }}
      />
    </Story>
  ),
});

export const voucherReceipt = story({
  title,
  name: 'Voucher Receipt',
  stored: [
    loginOf('Ada'),
    setOrders({ orders: [order('1', { status: 'READY' })] }),
    setReceivables({ receivables: [receivable('1', '1')] }),
  ],
  Example: ({ story }) => (
    <Story story={story}>
      <View style={{ height: useWindowSize().height * 0.95 }}>
        <Screen screen={PurchaseStatus} params={{ purchaseId: '1', isVoucherExchange: true }} />
      </View>
    </Story>
  ),
});
