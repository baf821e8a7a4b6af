import type { ThemeName } from '@/designSystem/theme/types';
import type { PurchaseUIState, Receivable } from '@/features/Sales/records/orders';
import { translate } from '@/i18n/translate';
import { isCodeUntold } from '../codes';
import type { QRViewModel } from './models';

const expired = {
  light: require('@/assets/images/expired-ticket-light.png'),
  dark: require('@/assets/images/expired-ticket-dark.png'),
};
const sadFace = require('@/assets/icons/sad-face.png');
const confusedFace = require('@/assets/icons/confused-face.png');
const refund = require('@/assets/icons/refund-fill.png');

/** Only what can be used shows its code. */
export function getQRImageData(
  purchaseUIState: PurchaseUIState,
  receivable: Receivable,
  isActive: boolean,
  themeName: ThemeName,
): QRViewModel {
  const { type, base64 } = receivable;
  const texts = 'purchases.receivable.ticket';
  const failed = { QRStyle: 'FAILED', showLoader: false, img: sadFace } as const;
  const inProcess = { QRStyle: 'PROCESS', showLoader: false } as const;

  switch (purchaseUIState) {
    case 'TICKET_READY': {
      const isCode = isActive && Boolean(base64);
      const img = isCode ? { uri: `data:image/png;base64,${base64}` } : expired[themeName];
      return { text: '', QRStyle: 'READY', showLoader: false, img, isCode };
    }
    case 'TICKET_FAILED':
      return { ...failed, text: translate(`${texts}.orderFailed`) };
    case 'PAYMENT_FAILED':
      return { ...failed, text: translate(`${texts}.paymentFailed`) };
    case 'TRIP_CANCELED':
      return { ...failed, text: translate(`${texts}.tripCancelled`) };
    case 'PAYMENT_PROCESSING':
      return { ...inProcess, showLoader: true, text: translate(`${texts}.paymentProcessing`) };
    case 'TICKET_PENDING':
      return {
        ...inProcess,
        showLoader: true,
        text: translate(
          isCodeUntold(receivable)
            ? 'global.isLoading'
            : `purchases.receivable.${type === 'PASS' ? 'pass' : 'ticket'}.orderPending`,
        ),
      };
    case 'PAYMENT_PENDING':
      return { ...inProcess, img: confusedFace, text: translate(`${texts}.awaiting`) };
    case 'TICKET_REIMBURSED':
      return { ...inProcess, img: refund, text: translate(`${texts}.reimburse`) };
  }
}
