import { createAction } from '@reduxjs/toolkit';

/* Nobody acts on these. They stand apart so that the first script need not carry them. */

export const claimVoucherStart = createAction('ORVEL/CLAIMING_VOUCHER_START');
export const claimVoucherEnd = createAction('ORVEL/CLAIMING_VOUCHER_END');
