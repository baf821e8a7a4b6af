import { getTicketIcon } from '@/features/BuyTicket/rules/ticketIcon';
import { getNumberOfActivationsLeftText, hasLightweightActivation } from '../../rules/cell/passes';
import { getBoughtProduct, isPartnerProduct } from '../../rules/product';
import { PurchaseCellAlertMessage } from '../PurchaseCellAlertMessage';
import { AvailableRidesLabel } from './AvailableRidesLabel';
import { CutOut } from './CutOut';
import { PurchaseCellBody } from './PurchaseCellBody';
import { PurchaseCellFooter } from './PurchaseCellFooter';
import { PurchaseCellHeader } from './PurchaseCellHeader';
import { PurchaseCellTitle } from './PurchaseCellTitle';
import { ReceivableInfoMessage } from './ReceivableInfoMessage';
import { TrivoCancelRefundRow } from './TrivoCancelRefundRow';
import { TrivoInfoMessage } from './TrivoInfoMessage';
import type { CellContent } from './useCellContent';

/** Among what has expired, only its days are told, if at all. */
export const showsNoTickets = ({ activeTab, receivable }: Pick<CellContent, 'activeTab' | 'receivable'>) =>
  activeTab === 'EXPIRED' && (hasLightweightActivation(receivable) || isPartnerProduct(receivable));

type Props = CellContent & { contactSupport?: (wantsRefundForm?: boolean) => void };

/** A pass without its tickets. Once it is ready, the codes are on those. */
export function Pass({ contactSupport, ...content }: Props) {
  const { receivable, isActive, purchaseFooterVM } = content;
  const { status, isTrivo, trivoProduct } = receivable;
  const product = getBoughtProduct(receivable);
  const isReady = status === 'READY';
  const isPartners = isPartnerProduct(receivable);
  const ridesLeft = isReady && getNumberOfActivationsLeftText(isActive, receivable);
  const hasButtons = purchaseFooterVM.length > 0 && !isPartners;
  const icon = trivoProduct?.icon
    ? ({ iconImg: trivoProduct.icon, isBase64Icon: true } as const)
    : { iconImg: getTicketIcon(product?.id) };
  return (
    <>
      {content.isFromExpandableList ? null : (
        <PurchaseCellTitle title={product?.name ?? ''} isActive={isActive} {...icon} />
      )}
      {isReady ? null : <PurchaseCellHeader {...content} />}
      <PurchaseCellBody {...content} />
      {ridesLeft ? <AvailableRidesLabel viewModel={ridesLeft} isActive={isActive} /> : null}
      <PurchaseCellAlertMessage alertMessage={content.alertText} />
      {isTrivo ? <TrivoInfoMessage {...content} /> : null}
      {hasButtons && !showsNoTickets(content) ? <CutOut isActive={isActive} /> : null}
      {hasButtons ? <PurchaseCellFooter {...content} /> : null}
      <ReceivableInfoMessage {...content} />
      {isTrivo && isReady && !showsNoTickets(content) ? (
        <TrivoCancelRefundRow contactSupport={contactSupport} />
      ) : null}
    </>
  );
}
