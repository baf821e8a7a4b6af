import type { Payment } from '../sandbox/payments/ledger';
import type { Mail } from '../sandbox/profile/mails';
import type { User } from '../sandbox/profile/travellers';
import type { OrderSummary } from '../sandbox/sales/writeOrder';
import type { Subscription } from '../sandbox/services/alerts';
import type { Situations } from '../sandbox/situations';
import type { zoneCodes } from '../sandbox/vouchers/codes';

type Ask = (url: string, options: RequestInit) => Promise<Response>;

export function controlSandbox(address: string, ask: Ask = fetch) {
  const send = async (method: string, path: string, body?: unknown): Promise<Response> => {
    // This gets through to a service that is set to fail, too.
    const headers = { 'X-Control': 'journey' };
    const answer = await ask(`${address}${path}`, { method, headers, body: JSON.stringify(body) });
    if (!answer.ok) throw new Error(`${method} ${path} answered ${answer.status}`);
    return answer;
  };

  /** All payments, the oldest first. One that was taken has `paidAt`. */
  const readPayments = async (): Promise<Payment[]> => (await send('GET', '/payments')).json();

  /** A button of the latest payment's page. It answers the address to which the page goes then. */
  const pressOnPaymentPage = async (button: 'confirm' | 'cancel' | 'bankApp'): Promise<string> => {
    const latest = (await readPayments()).at(-1);
    return (await (await send('POST', `/provider/pay/${latest?.id}/${button}`)).json()).address;
  };

  return {
    address,
    reset: () => send('POST', '/reset'),
    setRemoteSettings: (settings: Record<string, string>) => send('PUT', '/remote-config', settings),
    /** What the app told an outside service, as one text. */
    readLog: async (service: string) => (await send('GET', `/log/${service}`)).text(),
    /** The travel alerts of all devices, the oldest first. */
    readSubscriptions: async (): Promise<Subscription[]> => (await send('GET', '/alerts')).json(),
    /** All orders as they stand now, the oldest first, with how often each was cancelled. */
    readOrders: async (): Promise<OrderSummary[]> => (await send('GET', '/sales/orders')).json(),
    /** The app tells an order's age by its own clock, so the two must agree. */
    setOrderClock: (now: Date | number) => send('PUT', '/sales/clock', { now: Number(now) }),
    /** For the orders alone: an unpaid one times out after 20. A phone's journey needs only its own clock. */
    letMinutesPass: (minutes: number) => send('POST', '/sales/clock/forward', { minutes }),
    /** Standard tickets, bought and ready: one for each of the days, "YYYY-MM-DD". */
    giveTickets: ({ id }: User, travelDates: string[]) =>
      send('POST', '/sales/tickets', { customerId: id, travelDates }),
    /** Puts a zone-subscription voucher among the traveller's own. `travellers.withVouchers` has some already. */
    giveVoucher: ({ id }: User, code: (typeof zoneCodes)[keyof typeof zoneCodes]) =>
      send('POST', '/sales/vouchers', { customerId: id, code }),
    readPayments,
    pressOnPaymentPage,
    /** What the traveller does in the bank app, by the link with which it was opened. */
    answerInBankApp: (link: string, button: 'confirm' | 'cancel' = 'confirm') =>
      send('POST', `/provider/pay/${link.split('/').at(-1)}/${button}`),
    /** The mails that would have been sent, the oldest first. */
    readMails: async (): Promise<Mail[]> => (await send('GET', '/profile/mails')).json(),
    /** What is not named goes back to how it usually is. */
    setSituations: (situations: Partial<Situations>) => send('PUT', '/situations', situations),
  };
}

export type Sandbox = ReturnType<typeof controlSandbox>;
