import { put } from 'typed-redux-saga';
import { getProfileAPITimeout } from '@/config/settings';
import { alert } from '@/designSystem/overlays/alert';
import { ErrorTypes } from '@/errors/codes';
import { toOrvelError } from '@/errors/toOrvelError';
import { translate } from '@/i18n/translate';
import { links } from '@/platform/links';
import { showToast } from '@/store/app/actions';
import { inTime } from '@/store/inTime';
import { profileApi, readOutcome } from '../api/profileApi';
import type { confirmAccount } from '../state/profile/actions';

const type = ErrorTypes.MYORVEL_CONFIRM_MAIL_ERROR;
const unexpected = 'global.errors.undefined';

/** Confirms the account that a mail's link names. Whatever happens, the screen that asked gets its answer. */
export function* confirmAccountSaga({ payload: { id, onAnswer } }: ReturnType<typeof confirmAccount>) {
  try {
    const confirm = () => profileApi.confirmEmail({ id }).then(readOutcome);
    const { success } = yield* inTime(confirm, { type, timeoutMs: getProfileAPITimeout() });
    links.forgetInitial();
    if (success) return onAnswer({ confirmed: true });
    const message = translate('myorvel.errors.confirm');
    yield* put(showToast({ text: message }));
    onAnswer({ confirmed: false, message });
  } catch (caught) {
    const { messageKey } = toOrvelError(caught, type);
    alert(translate(messageKey ?? unexpected, { defaults: [{ scope: unexpected }] }));
    onAnswer({ confirmed: false, message: translate(unexpected) });
  }
}
