import { call } from 'typed-redux-saga';
import { toast } from '@/platform/toast';
import type { showToast } from '../actions';

export function* showToastSaga({ payload }: ReturnType<typeof showToast>) {
  yield* call(toast.show, payload.text);
}
