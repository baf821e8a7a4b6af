import { call } from 'typed-redux-saga';
import { colorMap } from '@/designSystem/theme/colors';
import { toast } from '@/platform/toast';
import type { showToast } from '../actions';

export function* showToastSaga({ payload }: ReturnType<typeof showToast>) {
  yield* call(toast.show, payload.text, {
    backgroundColor: colorMap.shadeDark,
    marginHorizontal: 10,
    fontSize: 21,
  });
}
