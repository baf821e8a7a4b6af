import { takeLatest } from '@/store/watch';
import { openPurchaseLink } from '../state/actions';
import { openPurchaseLinkSaga } from './purchaseLink';

export function* ticketingProductsSaga() {
  yield* takeLatest(openPurchaseLink, openPurchaseLinkSaga);
}
