import { select } from 'typed-redux-saga';
import { getSalesChannel } from '@/config/settings';
import { ErrorCategories, type ErrorType } from '@/errors/codes';
import { OrvelError } from '@/errors/OrvelError';
import type { SalesResult } from '@/features/BuyTicket/api/salesResult';
import type { User } from '@/features/MyOrvel/records';
import { getSignedInUser } from '@/features/MyOrvel/state/profile/selectors';
import { askSales, notSignedIn } from '@/features/Purchases/workers/askSales';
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

/** What the service makes of the voucher that was looked up. All else is thrown. */
export function* redeem<Voucher, Data>(
  type: ErrorType,
  voucher: Voucher | null,
  send: (voucher: Voucher, redeemer: Redeemer, user: User, jwt: string) => Promise<SalesResult<Data>>,
) {
  const user = yield* select(getSignedInUser);
  if (!user) throw notSignedIn(type, 'User not authenticated');
  if (!voucher)
    throw new OrvelError(type, { category: ErrorCategories.INPUT_ERROR, message: 'No voucher is looked up' });
  return yield* askSales((_, { language, jwt }) => send(voucher, redeemerOf(user, language), user, jwt), {
    type,
    ifLate: noResponse,
    ifEmpty: noResponse,
    showLoginNeededAlert: true,
    skipLogging: false,
  });
}

/** Whoever is not signed in finds the way to the login there. A voucher that a logout took along is looked up again. */
export const backToVoucher = () => navigate(VoucherRoutes.VoucherOverview);
