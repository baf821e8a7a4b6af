import { getTicketIcon } from '@/features/BuyTicket/rules/ticketIcon';
import { getCodeUse } from '../../rules/codes';
import { getBoughtProduct } from '../../rules/product';
import { PurchaseCellAlertMessage } from '../PurchaseCellAlertMessage';
import { CutOut } from './CutOut';
import { PurchaseCellBody } from './PurchaseCellBody';
import { PurchaseCellFooter } from './PurchaseCellFooter';
import { PurchaseCellHeader } from './PurchaseCellHeader';
import { PurchaseCellTitle } from './PurchaseCellTitle';
import { ReceivableInfoMessage } from './ReceivableInfoMessage';
import { TrivoDayCancelRow } from './TrivoDayCancelRow';
import type { CellContent } from './useCellContent';

/** A single ticket, a ride or day on a pass, or a car park. */
export function Ticket(content: CellContent) {
  const { receivable, isActive } = content;
  const { type, productType, isTrivo, base64 } = receivable;
  const product = getBoughtProduct(receivable);
  const codeUse = getCodeUse(receivable);
  const hasCode = codeUse === 'always' || (codeUse === 'ifTold' && Boolean(base64));
  return (
    <>
      {content.isFromExpandableList ? null : (
        <PurchaseCellTitle
          title={productType?.name ?? product?.name ?? ''}
          iconImg={getTicketIcon(type === 'STALLO_TICKET' ? type : product?.id)}
          isActive={isActive}
        />
      )}
      {isTrivo ? <PurchaseCellBody purchaseBodyVM={content.purchaseBodyVM} isActive={isActive} /> : null}
      {hasCode ? <PurchaseCellHeader {...content} /> : null}
      {isTrivo ? <TrivoDayCancelRow receivable={receivable} /> : <Details {...content} />}
    </>
  );
}

const Details = (content: CellContent) => (
  <>
    <PurchaseCellBody purchaseBodyVM={content.purchaseBodyVM} isActive={content.isActive} />
    <PurchaseCellAlertMessage alertMessage={content.alertText} receivable={content.receivable} />
    <PurchaseCellFooter {...content} />
    <ReceivableInfoMessage {...content} />
  </>
);

/** A ride or day torn off its pass. No screen shows it so. */
export const PassTicket = (content: CellContent) => (
  <>
    <CutOut isActive={content.isActive} />
    <PurchaseCellHeader {...content} />
    <Details {...content} />
  </>
);
