import { takeLatest } from '@/store/watch';
import { leaveOrderOpen } from '../state/actions';
import { leaveOrderOpenSaga } from './leaveOrderOpen';

export function* paymentsSaga() {
  yield* takeLatest(leaveOrderOpen, leaveOrderOpenSaga);
}
