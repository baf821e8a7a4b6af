import { orderedAt as now, passReceivable, receivable } from '@catalogue/examples/orders';
import type { PurchaseTabID, PurchaseUIState, Receivable } from '@/features/Sales/records/orders';
import { getActivationDateRange } from './activationDates';
import { getPurchaseCellAlertText } from './alertText';
import { getPurchaseFooterVM } from './footer';
import { getReceivableInfoMessageVM } from './notes';
import { getNumberOfActivationsLeftText } from './passes';
import { getQRImageData } from './qrImage';
import { getPurchaseReferenceForQRImage, getPurchaseReferenceTextInfo } from './reference';

const day = 86_400_000;

type Changes = Partial<Receivable>;
const ticket = (changes?: Changes) => receivable('a', 'order', changes);
const pass = (changes?: Changes) => passReceivable('a', 'order', changes);
const carPark = ticket({ type: 'STALLO_TICKET' });

const onSale = { product: { id: 'DP1', name: 'Twelve rides', isSalable: true } };
/** There and back on one route, for a traveller who is settled too. */
const route = {
  hasFixedJourney: true,
  itineraryType: 'ROUNDTRIP',
  product: { id: 'R', name: 'Route', trajectType: 'TRAJECT', hasFixedTraveler: true },
} as const;

const actions = {
  rebuyPurchase() {},
  contactSupport() {},
  cancelPayment() {},
  continuePayment() {},
  activateAJourney() {},
  setActivations() {},
};

type Cell = { purchaseUIState?: PurchaseUIState; isActive?: boolean; activeTab?: PurchaseTabID };
const over: Cell = { isActive: false, activeTab: 'EXPIRED' };
const activate = 'tertiary Activate a journey: activateAJourney';
const contact = 'tertiary Please contact us for assistance.: contactSupport';

test.each<[string, Receivable, Cell, string[]]>([
  ['a ticket', ticket(onSale), {}, []],
  ['a ticket that is over', ticket(onSale), over, ['tertiary Repurchase: rebuyPurchase']],
  ['one that is sold no more', ticket(), over, []],
  ['a car park', carPark, {}, []],
  ['a car park that was left', carPark, over, ['tertiary Rebuy: rebuyPurchase']],
  ['a ride', ticket({ type: 'PASS_TICKET', ...onSale }), over, []],
  ['a pass', pass(onSale), {}, [activate]],
  ['a pass that is over', pass(onSale), over, ['tertiary Repurchase: rebuyPurchase']],
  ['a pass without rides', pass({ amountOfActivationsLeft: 0 }), {}, [`${activate} (disabled)`]],
  ['a pass from tomorrow on', pass({ beginValidityDate: '2031-04-10' }), {}, [`${activate} (disabled)`]],
  ['a pass for one route', pass(route), {}, ['tertiary Activate a day of travel: activateAJourney']],
  ['a zone subscription', pass({ isTrivo: true }), {}, ['tertiary Active Day Trip: activateAJourney']],
  ['an old pass for one route', pass(route), over, ['tertiary Activations: setActivations']],
  [
    'a payment to finish',
    ticket(),
    { purchaseUIState: 'PAYMENT_PENDING' },
    ['secondary Continue payment: continuePayment', 'tertiary Cancel: cancelPayment'],
  ],
  ['a refund', pass(), { purchaseUIState: 'TICKET_REIMBURSED' }, [contact]],
  ['a failed order', ticket(), { purchaseUIState: 'TICKET_FAILED' }, [contact]],
  ['a ticket that is being made', ticket(), { purchaseUIState: 'TICKET_PENDING' }, []],
])('%s offers', (_, bought, cell, expected) => {
  const asked = { purchaseUIState: 'TICKET_READY', isActive: true, activeTab: 'VALID', ...cell } as const;
  const buttons = getPurchaseFooterVM({ receivable: bought, actions, ...asked }, now);
  const asText = ({ buttonType, title, action, disabled }: (typeof buttons)[number]) =>
    `${buttonType} ${title}: ${action?.name}${disabled ? ' (disabled)' : ''}`;
  expect(buttons.map(asText)).toEqual(expected);
});

test('the activations of an old pass carry each of its days once, and none that was cancelled', () => {
  const days = ['2031-05-03', '2031-05-03', undefined];
  const passTickets = [
    ...days.map((beginValidityDate) => ticket({ type: 'PASS_TICKET', beginValidityDate })),
    ticket({ type: 'PASS_TICKET', beginValidityDate: '2031-05-07', status: 'CANCELED' }),
  ];
  const receivable = pass({ ...route, passTickets });
  const cell = { actions, purchaseUIState: 'TICKET_READY', isActive: true, activeTab: 'EXPIRED' } as const;
  expect(getPurchaseFooterVM({ receivable, ...cell }, now)).toMatchObject([
    {
      isExpiredTrivo: true,
      activationDateArray: ['2031-05-03', '2031-04-09'],
      beginValidityDate: '2031-04-09',
      endValidityDate: '2032-04-08',
      numberOfActivations: 3,
    },
  ]);
});

const patience = 'Please give us 10 minutes to';

test.each<[PurchaseUIState, Receivable, string, string | undefined]>([
  ['TICKET_READY', ticket(), 'READY', undefined],
  [
    'TICKET_READY',
    carPark,
    'READY',
    'Place the QR code under the terminal reader to enter and exit the car park.',
  ],
  [
    'TICKET_PENDING',
    ticket(),
    'PROCESS, Generating your order, loading',
    `We received your payment. ${patience} generate your ticket.`,
  ],
  [
    'TICKET_PENDING',
    pass(),
    'PROCESS, Generating your pass, loading',
    `We received your payment. ${patience} generate your pass.`,
  ],
  [
    'PAYMENT_PROCESSING',
    pass(),
    'PROCESS, Payment in progress, loading',
    `${patience} process your payment.`,
  ],
  [
    'PAYMENT_PENDING',
    pass(),
    'PROCESS, Awaiting payment',
    "It seems you didn't finish this purchase. Either continue or cancel this order.",
  ],
  [
    'TICKET_REIMBURSED',
    ticket(),
    'PROCESS, Refund successful',
    'Your ticket will be refunded in the shortest delays.',
  ],
  ['TRIP_CANCELED', ticket(), 'FAILED, Trip cancelled', undefined],
])('a product that is %s', (state, bought, tile, alert) => {
  const { QRStyle, text, showLoader } = getQRImageData(state, bought, true, 'light');
  expect([QRStyle, text, showLoader && 'loading'].filter(Boolean).join(', ')).toBe(tile);
  expect(getPurchaseCellAlertText(state, bought.type, true, undefined, bought)).toBe(alert);
});

test('only what can be used shows its code', () => {
  const imageOf = (isActive: boolean, changes?: Changes, theme: 'light' | 'dark' = 'light') =>
    getQRImageData('TICKET_READY', ticket(changes), isActive, theme).img;
  expect(imageOf(true)).toEqual({ uri: 'data:image/png;base64,iVBORw0KGgo=' });
  expect(imageOf(true, { base64: undefined })).toBe(imageOf(false));
  expect(imageOf(false, {}, 'dark')).not.toBe(imageOf(false));
});

test.each<[string, Receivable, boolean, string | undefined]>([
  ['rides', pass(), true, 'Available rides left:  12'],
  ['days on one route', pass({ ...route, amountOfActivationsLeft: 3 }), true, 'Available days of travel:  3'],
  ['day trips', pass({ isTrivo: true }), true, 'Remaining day trips:  12'],
  [
    'no end of rides',
    pass({ product: { id: 'M', name: 'Month', hasUnlimitedConsumptions: true } }),
    true,
    'Available rides left:  unlimited',
  ],
  ['an unknown number', pass({ amountOfActivationsLeft: undefined }), true, undefined],
  ['rides on a pass that is over', pass(), false, undefined],
  ["a partner's rides", pass({ product: { id: 'EXPRESS', name: 'Bus' } }), true, undefined],
])('what is left: %s', (_, bought, isActive, expected) => {
  const label = getNumberOfActivationsLeftText(isActive, bought);
  expect(label && label.title + label.text).toBe(expected);
});

test('a warning that it is too early, and a word on how many journeys a fixed day is good for', () => {
  const notesOf = (bought: Receivable, at: number) => getReceivableInfoMessageVM({ receivable: bought }, at);
  expect(notesOf(pass(route), now - day)).toEqual([
    { message: "It's still too early to use this pass.", icon: 'WARNING' },
    { message: 'Unlimited travel on the route on the chosen date.' },
  ]);
  expect(notesOf(ticket(), now - day)).toMatchObject([
    { message: "It's still too early to use this ticket." },
  ]);
  expect(notesOf(ticket(), now)).toEqual([]);
});

test('the time of purchase is that of where it was written; beside the code, that of the phone', () => {
  const bought = { issuingDateTime: Date.UTC(2031, 3, 9, 22, 5, 7), controlNumber: '4711', ticketNumber: '' };
  const local = getPurchaseReferenceForQRImage(ticket(bought));
  expect(getPurchaseReferenceTextInfo(ticket({ ...bought, issuingOffset: 330 }))).toEqual([
    'Bought on: 10/04/2031 03:35:07',
    'Control code: 4711',
    'Product code: 000',
  ]);
  expect(getPurchaseReferenceTextInfo(ticket(bought))[0]).toBe(local);
  expect(getPurchaseReferenceForQRImage(ticket({ issuingDateTime: undefined }))).toBeUndefined();
});

const inDays = (days: number) => now + days * day;

test.each([
  ['a pass in use', [-5, 90], [0, 30]],
  ['one that ends soon', [-5, 20], [0, 20]],
  ['one to come', [9, 19], [9, 19]],
  ['one that begins beyond the month', [40, 90], [40, 40]],
])('%s can be activated from day %j', (_, [begin = 0, end = 0], [min = 0, max = 0]) => {
  const period = { beginValidityDateTime: inDays(begin), endValidityDateTime: inDays(end) };
  expect(getActivationDateRange(pass(period), now)).toEqual({ min: inDays(min), max: inDays(max) });
});
