import { call } from 'typed-redux-saga';
import { toast } from '@/designSystem/overlays/toast';
import type { showToast } from '@/store/app/actions';

export function* showToastSaga({ payload }: ReturnType<typeof showToast>) {
  yield* call(toast.show, payload.text);
}
