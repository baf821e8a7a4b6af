import { type SagaGenerator, select } from 'typed-redux-saga';
import { getSalesChannel } from '@/config/settings';
import { ErrorCategories, type ErrorType } from '@/errors/codes';
import { isUnanswered } from '@/errors/isUnanswered';
import { OrvelError } from '@/errors/OrvelError';
import { toOrvelError } from '@/errors/toOrvelError';
import type { User } from '@/features/MyOrvel/records';
import { getSignedInUser } from '@/features/MyOrvel/state/profile/selectors';
import { needsLogin, notSignedIn } from '@/features/Purchases/workers/askSales';
import { changeSales } from '@/features/Purchases/workers/changeSales';
import type { SalesResult } from '@/features/Sales/api/salesResult';
import type { LanguageCode } from '@/i18n/languages';
import { navigate } from '@/navigation/actions';
import { VoucherRoutes } from '@/navigation/routeNames';

/* What the exchange and the claim of a voucher have in common. */

const noResponse = 'No response when exchanging voucher';

/** Both inputs have this, beside the code and the birth date. */
const redeemerOf = ({ id, firstname, lastname }: User, language: LanguageCode) => ({
  firstname,
  lastname,
  customerId: id,
  language,
  salesChannel: getSalesChannel(),
});

type Redeemer = ReturnType<typeof redeemerOf>;

type Steps<Voucher, Data> = {
  send: (voucher: Voucher, redeemer: Redeemer, user: User, jwt: string) => Promise<SalesResult<Data>>;
  /** Finds what the voucher has become, when no answer says so. */
  look: (voucher: Voucher, isRefused: boolean) => SagaGenerator<Data | undefined>;
};

/** What the service makes of the voucher that was looked up. All else is thrown. */
export function* redeem<Voucher, Data extends object>(
  type: ErrorType,
  voucher: Voucher | null,
  { send, look }: Steps<Voucher, Data>,
) {
  const user = yield* select(getSignedInUser);
  if (!user) throw notSignedIn(type, 'User not authenticated');
  if (!voucher)
    throw new OrvelError(type, { category: ErrorCategories.INPUT_ERROR, message: 'No voucher is looked up' });
  try {
    return yield* changeSales<Data>(
      () => look(voucher, false),
      (_, { language, jwt }) => send(voucher, redeemerOf(user, language), user, jwt),
      { type, ifLate: noResponse, ifEmpty: noResponse, showLoginNeededAlert: true, skipLogging: false },
    );
  } catch (failure) {
    const error = toOrvelError(failure, type);
    if (needsLogin(error) || isUnanswered(error)) throw error;
    // The browser may have repeated the request: then the first has redeemed it, and the second is refused.
    const redeemed = yield* look(voucher, true);
    if (!redeemed) throw error;
    return redeemed;
  }
}

/** Whoever is not signed in finds the way to the login there. A voucher that a logout took along is looked up again. */
export const backToVoucher = () => navigate(VoucherRoutes.VoucherOverview);
