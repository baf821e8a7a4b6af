import { useState } from 'react';
import { getOrderMaxPendingTime } from '@/config/settings';
import { useTheme } from '@/designSystem';
import { getUser } from '@/features/MyOrvel/state/profile/selectors';
import { translate } from '@/i18n/translate';
import { useTime } from '@/services/clock';
import { getCurrentLanguage } from '@/store/app/selectors';
import { useAppSelector } from '@/store/hooks';
import { getPurchaseCellAlertText } from '../../rules/cell/alertText';
import { getPurchaseBodyVM } from '../../rules/cell/body';
import { getPurchaseFooterVM } from '../../rules/cell/footer';
import { getQRImageData } from '../../rules/cell/qrImage';
import { getPurchaseReferenceForQRImage, getPurchaseReferenceTextInfo } from '../../rules/cell/reference';
import { lacksCode } from '../../rules/codes';
import { showAsActivePurchase } from '../../rules/lists';
import { getPurchaseUIState } from '../../rules/purchaseState';
import { judgeInList } from '../../rules/verdict';
import type { PurchaseCellProps } from './PurchaseCell';

/** What there is to draw of a product at this minute. */
export function useCellContent(props: PurchaseCellProps) {
  const { receivable, activeTab, paymentStatus, orderedAt, isFromExpandableList } = props;
  const { themeName } = useTheme();
  const user = useAppSelector(getUser);
  // The texts are looked up at each drawing.
  useAppSelector(getCurrentLanguage);
  const now = useTime('minute');
  const [expiredTrivoActivation, setActivationsOpen] = useState(false);

  const purchaseUIState = lacksCode(receivable)
    ? 'TICKET_PENDING'
    : getPurchaseUIState(
        receivable.status,
        paymentStatus,
        orderedAt ?? receivable.issuingDateTime,
        getOrderMaxPendingTime() / 60,
      );
  const verdict = judgeInList(purchaseUIState, props);
  const isActive = showAsActivePurchase(receivable, purchaseUIState, now);
  const tile = getQRImageData(purchaseUIState, receivable, isActive, themeName);
  const actions = {
    rebuyPurchase: props.rebuyTicket,
    contactSupport: () => props.contactSupport?.(),
    cancelPayment: props.cancelPayment,
    continuePayment: props.continuePayment,
    activateAJourney: props.navigateToActivatePassTicket,
    setActivations: () => setActivationsOpen(!expiredTrivoActivation),
  };
  const { type, travelerCard } = receivable;
  return {
    receivable,
    activeTab,
    isFromExpandableList,
    expiredTrivoActivation,
    now,
    purchaseUIState,
    isActive,
    purchaseQRVM: verdict ? { ...tile, text: translate(verdict.title) } : tile,
    referenceInfoText: getPurchaseReferenceTextInfo(receivable),
    purchaseReferenceForQRImage: getPurchaseReferenceForQRImage(receivable),
    purchaseBodyVM: getPurchaseBodyVM(receivable, user),
    purchaseFooterVM: getPurchaseFooterVM({ receivable, actions, purchaseUIState, isActive, activeTab }, now),
    alertText: verdict
      ? translate(verdict.message)
      : getPurchaseCellAlertText(purchaseUIState, type, isActive, travelerCard?.cardNumber, receivable),
  };
}

export type CellContent = ReturnType<typeof useCellContent>;
