import { put, select } from 'typed-redux-saga';
import { dismissAlerts } from '@/designSystem/overlays/alert';
import { back } from '@/navigation/actions';
import { PurchasesRoutes } from '@/navigation/routeNames';
import { getOpenRoute } from '@/navigation/selectors';
import { catchUp } from '@/store/restore';
import { readFields, readText } from '@/utils/read';
import { getReceivablesById } from '../state/purchases/selectors';

/** The form for rides names its traveller. With the pass it goes too, and so does what lies over it. */
export function* closeActivationSaga({ type }: { type: string }) {
  const form = yield* select(getOpenRoute, PurchasesRoutes.ActivateTrip);
  const passId = readText(readFields(form?.params?.receivable).id);
  if (!form || !passId || (yield* select(getReceivablesById))[passId]) return;
  yield* put(back(form.key));
  // In this tab, an alert tells why the traveller is signed out.
  if (type === catchUp.type) dismissAlerts();
}
