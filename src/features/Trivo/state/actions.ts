import { createAction } from '@reduxjs/toolkit';

/** Looks a voucher up by its code and opens it, or says why it can't be used. */
export const fetchTrivoVoucher = createAction<{ voucherCode: string }>('VOUCHER/FETCH_TRIVO_VOUCHER');

/** The vouchers' slice begins anew. */
export const resetTrivoVoucherBasket = createAction('VOUCHER/RESET_TRIVO_VOUCHER_BASKET');
