import { takeLatest, takeLeading } from '@/store/watch';
import { createPayment, initPayment, leaveOrderOpen } from '../state/actions';
import { createPaymentSaga } from './createPayment';
import { initPaymentSaga } from './initPayment';
import { leaveOrderOpenSaga } from './leaveOrderOpen';

export function* paymentsSaga() {
  yield* takeLatest(initPayment, initPaymentSaga);
  // A request that is out can't be taken back.
  yield* takeLeading(createPayment, createPaymentSaga);
  yield* takeLatest(leaveOrderOpen, leaveOrderOpenSaga);
}
