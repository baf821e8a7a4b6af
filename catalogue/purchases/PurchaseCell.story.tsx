import { Fragment } from 'react';
import { PurchaseCell, type PurchaseCellProps } from '@/features/Purchases/components/cell/PurchaseCell';
import type { OrderPaymentStatus, Receivable } from '@/features/Purchases/records';
import { PaymentStatusMap } from '@/features/Purchases/rules/purchaseState';
import {
  getReceivablePassMock,
  getReceivablePassTicketMock,
  getReceivableStalloTicketMock,
  getReceivableTicketMock,
  onDay,
  type PurchaseOptions,
} from '../examples/purchases';
import {
  action,
  alertOn,
  choice,
  flag,
  Story,
  type StoryContext,
  storiesOf,
  story,
  TryIt,
} from '../storyKit';

const title = 'Features/Purchases/Components';

const callbacks = {
  rebuyTicket: action('rebuyTicket'),
  contactSupport: action('contactSupport'),
  continuePayment: action('continuePayment'),
  cancelPayment: action('cancelPayment'),
  navigateToActivatePassTicket: action('navigateToActivatePassTicket'),
};

type ReceivableScenario = Pick<PurchaseCellProps, 'receivable' | 'activeTab' | 'paymentStatus'>;

const valid = (receivable: Receivable, paymentStatus?: OrderPaymentStatus): ReceivableScenario => ({
  receivable,
  activeTab: 'VALID',
  paymentStatus,
});

const expired = (receivable: Receivable): ReceivableScenario => ({ receivable, activeTab: 'EXPIRED' });

const withoutTrying = ['PassValidFixedJourney', 'Valid Trivo', 'ExpiredStalloTicket', 'ValidStalloTicket'];

function Drawing({ example, story }: { example: ReceivableScenario; story: StoryContext }) {
  const Frame = withoutTrying.includes(story.name) ? Fragment : TryIt;
  return (
    <Story story={story}>
      <Frame>
        <PurchaseCell {...callbacks} {...example} />
      </Frame>
    </Story>
  );
}

const tickets = {
  TicketValid: valid(getReceivableTicketMock()),
  TicketExpired: expired(getReceivableTicketMock({ expired: true })),
  TicketReimbursed: valid(getReceivableTicketMock({ status: 'REIMBURSE' })),
  PaymentFailed: valid(getReceivableTicketMock({ status: 'PENDING' }), 'FAILED'),
  PaymentReversed: valid(getReceivableTicketMock({ status: 'PENDING' }), 'REVERSED'),
  TicketPending: valid(getReceivableTicketMock({ status: 'PENDING' }), 'SUCCESS'),
  TicketFailed: valid(getReceivableTicketMock({ status: 'FAILED' }), 'SUCCESS'),
  PaymentPending: valid(getReceivableTicketMock({ status: 'PENDING' }), 'PROCESSING'),
  PaymentProcessing: valid(getReceivableTicketMock({ status: 'PENDING' }), 'PROCESSING'),
};

export const receivableTicket = story({
  title,
  name: 'Receivable Ticket',
  Example: ({ story }) => (
    <Story story={story}>
      <TryIt>
        {Object.entries(tickets).map(([name, scenario]) => (
          <PurchaseCell key={name} {...callbacks} {...scenario} />
        ))}
      </TryIt>
    </Story>
  ),
});

export const ticketStories = storiesOf({
  title: `${title}/ReceivableTicket`,
  examples: {
    ...tickets,
    PaymentFailedAfterPending25Minutes: tickets.PaymentPending,
    ValidTicketForFuture: valid(getReceivableTicketMock(onDay(1))),
  },
  Drawing,
});

export const carParkStories = storiesOf({
  title: `${title}/OtherProduct`,
  examples: {
    ExpiredStalloTicket: expired(getReceivableStalloTicketMock({ expired: true })),
    ValidStalloTicket: valid(getReceivableStalloTicketMock(onDay(1))),
  },
  Drawing,
});

const pass = (options?: PurchaseOptions, ticket?: PurchaseOptions) =>
  getReceivablePassMock({ passTickets: ticket && [getReceivablePassTicketMock(ticket)], ...options });

export const passStories = storiesOf({
  title: `${title}/ReceivablePass`,
  examples: {
    PassExpired: expired(pass({ expired: true })),
    PassFailed: valid(pass({ status: 'FAILED' }), 'SUCCESS'),
    PassPending: valid(pass({ status: 'PENDING' }), 'SUCCESS'),
    PassReimbursed: valid(pass({ status: 'REIMBURSE' })),
    PassValidTicketPending: valid(pass({}, { status: 'PENDING' })),
    PaymentFailed: valid(pass({ status: 'FAILED' }), 'FAILED'),
    PaymentPending: valid(pass({ status: 'FAILED' }), 'PROCESSING'),
    PaymentProcessing: valid(pass({ status: 'PENDING' }), 'PROCESSING'),
    PaymentReversed: valid(pass({ status: 'PENDING' }), 'REVERSED'),
  },
  Drawing,
});

/** For one person on one route. */
const fixed = { hasFixedJourney: true, product: { hasFixedTraveler: true, trajectType: 'TRAJECT' } };

/** A zone subscription for a month, with a ticket for each day that was activated. All days are counted from today. */
const subscription = (firstDay: number, activatedDays: number[]) => {
  const product = { ...fixed.product, id: 'TRIVO_FLEX', name: 'TRIVO 6 VALIDATION' };
  return getReceivablePassMock({
    ...fixed,
    isTrivo: true,
    product,
    beginValidityDateTime: onDay(firstDay).beginValidityDateTime,
    endValidityDateTime: onDay(firstDay + 30).endValidityDateTime,
    passTickets: activatedDays.map((day) =>
      getReceivablePassTicketMock({ ...onDay(day), isTrivo: true, product }),
    ),
  });
};

export const validPassStories = storiesOf({
  title: `${title}/ReceivablePass`,
  cellBackground: true,
  examples: {
    'Pass with unlimited consumptions': valid(
      pass({ product: { hasUnlimitedConsumptions: true } }, onDay(1)),
    ),
    'PassValid with FromTo': valid(pass({}, {})),
    'PassValid with Traject': valid(
      pass(
        { hasFixedJourney: true, product: { trajectType: 'TRAJECT' } },
        { product: { trajectType: 'TRAJECT' } },
      ),
    ),
    PassValidFixedJourney: valid(pass(fixed, onDay(0))),
    PassValidTicketFailed: valid(pass({}, { status: 'FAILED' })),
    'Valid Trivo': valid(subscription(-4, [1])),
    ValidPassForFuture: valid(pass({}, onDay(1))),
  },
  Drawing,
});

export const subscriptionStories = storiesOf({
  title: `${title}/ReceivablePassTickets`,
  examples: {
    TrivoActivePassTickets: valid(subscription(0, [4, 7])),
    TrivoExpiredPassTickets: expired(subscription(-31, [])),
    TrivoExpiredPastActivations: expired(subscription(-31, [-27, -24])),
  },
  Drawing,
});

const statuses = ['PENDING', 'FAILED', 'READY', 'REIMBURSE', 'CANCELED'] as const;

export const receivablePass = story({
  title,
  name: 'Receivable Pass',
  controls: {
    Expired: flag(true),
    ReceivableStatus: choice(statuses, 'READY'),
    PassTicketStatus: choice(statuses, 'READY'),
    'Pass Ticket expired': flag(true),
    'Active Tab': choice(['VALID', 'EXPIRED'], 'VALID'),
    PaymentStatus: choice(
      [
        'CREATED',
        'CANCELED',
        'REJECTED',
        'REJECTED_CAPTURE',
        'REDIRECTED',
        'PENDING_PAYMENT',
        'ACCOUNT_VERIFIED',
        'PENDING_APPROVAL',
        'PENDING_COMPLETION',
        'PENDING_FRAUD_APPROVAL',
        'AUTHORIZATION_REQUESTED',
        'CAPTURE_REQUESTED',
        'PENDING_CAPTURE',
        'CAPTURED',
        'PAID',
        'CHARGEBACK_NOTIFICATION',
        'CHARGEBACKED',
        'REFUNDED',
        'REVERSED',
      ],
      'CREATED',
    ),
  },
  Example: ({ controls, story }) => (
    <Story story={story}>
      <TryIt>
        <PurchaseCell
          {...callbacks}
          receivable={pass(
            { expired: controls.Expired, status: controls.ReceivableStatus },
            { expired: controls['Pass Ticket expired'], status: controls.PassTicketStatus },
          )}
          activeTab={controls['Active Tab']}
          paymentStatus={PaymentStatusMap[controls.PaymentStatus]}
          navigateToActivatePassTicket={alertOn('Navigating to pass ticket')}
        />
      </TryIt>
    </Story>
  ),
});
