import { trivoVoucher } from '@catalogue/examples/vouchers';
import { startApp, startSignedIn } from '@catalogue/salesKit';
import { pass, type Tab } from '@catalogue/sessionKit';
import { ErrorCategories, ErrorTypes } from '@/errors/codes';
import { OrvelError } from '@/errors/OrvelError';
import { fetchTrivoIVouchers } from '@/features/Purchases/state/purchases/voucherActions';
import {
  areVouchersKnown,
  getTrivoIVouchers,
  shouldAutoSyncTrivoIVouchers,
} from '@/features/Purchases/state/purchases/voucherSelectors';
import { salesApi } from '@/features/Sales/api/salesApi';
import type { TrivoVoucherRecord } from '@/features/Sales/records/vouchers';
import { getActiveRoute } from '@/navigation/selectors';
import { delayPromise } from '@/utils/delay';
import { claimVoucher, fetchTrivoVoucher } from '../state/actions';

jest.mock('@/config/settings', () => ({
  ...jest.requireActual('@/config/settings'),
  isTrivoIndustrializationEnabled: () => true,
}));
jest.mock('@/designSystem/overlays/alert');
jest.mock('@/services/analytics/analyticsService');

const never = () => new Promise<never>(() => {});
const opened = (tab: Tab) => {
  const { routeName, params } = getActiveRoute(tab.getState());
  return [routeName, params];
};

/** The codes of the traveller's own vouchers, at the service. */
let owned: string[];

beforeEach(() => {
  owned = [];
  jest
    .spyOn(salesApi.voucher, 'getTrivoIVouchers')
    .mockImplementation(async () => ({ success: true, data: owned.map((code) => trivoVoucher(code)) }));
});

const ownedIn = (tab: Tab) => getTrivoIVouchers(tab.getState()).map(({ voucherCode }) => voucherCode);

async function lookUp(tab: Tab, code: string, changes?: Partial<TrivoVoucherRecord>) {
  const data = trivoVoucher(code.toUpperCase(), changes);
  jest.spyOn(salesApi.voucher, 'getTrivoVoucher').mockResolvedValueOnce({ success: true, data });
  tab.dispatch(fetchTrivoVoucher({ voucherCode: code }));
  await pass();
}

test.each([
  ['ready to be claimed', {}, 'VoucherOverview', undefined],
  ['claimed', { alreadyClaimed: true }, 'VoucherClaimStatus', 'CLAIMED'],
  ['over', { validity: { to: 0 } }, 'VoucherClaimStatus', 'EXPIRED'],
  ['revoked', { status: 'REVOKED' }, 'VoucherClaimStatus', 'REVOKED'],
  ['without a status', { status: '' }, 'VoucherClaimStatus', ''],
])('a voucher that is %s opens with what is true of it', async (_, changes, routeName, status) => {
  const tab = await startApp();
  await lookUp(tab, 'zone-1', changes);
  expect(opened(tab)).toEqual([
    routeName,
    { voucherCode: 'ZONE-1', ...(status !== undefined && { status }) },
  ]);
});

test.each([
  ['is unknown', ErrorCategories.NO_DATA_RETURN, 'INVALID'],
  ['could not be asked for', ErrorCategories.NETWORK_ERROR, 'FAILURE'],
  ['gets no answer', undefined, 'FAILURE'],
])('a code that %s', async (_, category, status) => {
  const tab = await startApp();
  const error = new OrvelError(ErrorTypes.SALES_FETCH_VOUCHER_ERROR, { category });
  jest
    .spyOn(salesApi.voucher, 'getTrivoVoucher')
    .mockImplementation(category ? async () => ({ success: false, error }) : never);
  tab.dispatch(fetchTrivoVoucher({ voucherCode: 'A' }));
  await pass(10_000);
  expect(opened(tab)).toEqual(['VoucherClaimStatus', expect.objectContaining({ status })]);
  expect(tab.getState().voucher.isLoading).toBe(false);
});

/** What the service answers after a second, and whether the voucher is the traveller's by then. */
const answers = {
  done: { isDone: true, result: { success: true, data: { voucherHolderIdentifier: 'ada' } } },
  refused: { isDone: false, result: { success: false, isRefused: true } },
  lost: { isDone: true, result: { success: false } },
} as const;

const spyOnClaim = (answer: keyof typeof answers) =>
  jest.spyOn(salesApi.voucher, 'claimTrivoIvoucher').mockImplementation(async ({ voucherCode }) => {
    if (answers[answer].isDone) owned.push(voucherCode);
    await delayPromise(1000);
    return answers[answer].result;
  });

test.each([
  ['done', 'SUCCESS', ['A']],
  ['lost', 'SUCCESS', ['A']],
  ['refused', 'CLAIM_FAILURE', []],
] as const)('a claim whose answer is %s ends on %s, and is made once', async (answer, status, codes) => {
  const tab = await startSignedIn();
  await lookUp(tab, 'A');
  const claim = spyOnClaim(answer);
  for (const ms of [0, 500, 2500]) {
    tab.dispatch(claimVoucher());
    await pass(ms);
  }
  expect(opened(tab)).toEqual(['VoucherClaimStatus', expect.objectContaining({ status })]);
  expect([ownedIn(tab), tab.getState().voucher.isClaimingVoucher]).toEqual([codes, false]);
  expect(claim).toHaveBeenCalledTimes(1);
  expect(claim.mock.calls[0]?.[0]).toMatchObject({ voucherCode: 'A', birthday: expect.any(String) });
});

test('a claim of which nobody knows is not said to have failed, and the second one settles it', async () => {
  const tab = await startSignedIn();
  await lookUp(tab, 'A');
  jest.spyOn(salesApi.voucher, 'claimTrivoIvoucher').mockResolvedValue({ success: false });
  tab.dispatch(claimVoucher());
  await pass(35_000);
  expect(opened(tab)[1]).toMatchObject({ status: 'CLAIM_UNANSWERED' });

  // The first has arrived by now.
  owned.push('A');
  spyOnClaim('refused');
  tab.dispatch(claimVoucher());
  await pass(5000);
  expect(opened(tab)[1]).toMatchObject({ status: 'SUCCESS' });
});

test.each(['done', 'lost'] as const)(
  'a claim whose answer is %s, and after which no list comes, has the list fetched at the next look at it',
  async (answer) => {
    const tab = await startSignedIn();
    tab.dispatch(fetchTrivoIVouchers());
    await lookUp(tab, 'A');
    spyOnClaim(answer);
    jest.spyOn(salesApi.voucher, 'getTrivoIVouchers').mockResolvedValue({ success: false });
    tab.dispatch(claimVoucher());
    await pass(35_000);
    expect(areVouchersKnown(tab.getState())).toBe(true);
    expect(shouldAutoSyncTrivoIVouchers(tab.getState())).toBe(true);
  },
);

test('another voucher need not wait for a claim that takes its time', async () => {
  const tab = await startSignedIn();
  const claim = spyOnClaim('done');
  for (const code of ['A', 'B']) {
    await lookUp(tab, code);
    tab.dispatch(claimVoucher());
    await pass();
  }
  expect(claim.mock.calls.map(([{ voucherCode }]) => voucherCode)).toEqual(['A', 'B']);
});

test('a visitor is led back to the voucher', async () => {
  const tab = await startApp();
  await lookUp(tab, 'A');
  tab.dispatch(claimVoucher());
  await pass();
  expect([opened(tab)[0], tab.getState().voucher.isClaimingVoucher]).toEqual(['VoucherOverview', false]);
});
