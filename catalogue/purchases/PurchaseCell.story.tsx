/*
 * Shows the purchase cell in the states that tickets, passes and subscriptions can take. Most
 * stories come in sets: `storiesOf` gets named scenarios and `Drawing`, which draws one of them.
 * Two stand alone: one stacks the tickets in a single view, the other builds a pass from its
 * controls. The scenarios are made once, when the module loads, and all cells start from the same
 * callbacks.
 */
import { Fragment } from 'react';
import { PurchaseCell } from '@/features/Purchases/components/cell/PurchaseCell';
import { PaymentStatusMap } from '@/features/Purchases/rules/purchaseState';
import {
  carParkScenarios,
  passScenarios,
  type ReceivableScenario,
  subscriptionScenarios,
  ticketScenarios,
} from '../examples/purchaseScenarios';
import { getReceivablePassMock, getReceivablePassTicketMock } from '../examples/purchases';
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

/**
 * Spread first into each cell, so a scenario or a later prop of the same name takes precedence.
 */
const callbacks = {
  rebuyTicket: action('rebuyTicket'),
  contactSupport: action('contactSupport'),
  continuePayment: action('continuePayment'),
  cancelPayment: action('cancelPayment'),
  navigateToActivatePassTicket: action('navigateToActivatePassTicket'),
};

/**
 * Compared with `story.name` letter for letter. The same names are keys of the example sets below,
 * so a key renamed there must be renamed here too, or its cell gets the `TryIt` frame again.
 */
const withoutTrying = ['PassValidFixedJourney', 'Valid Trivo', 'ExpiredStalloTicket', 'ValidStalloTicket'];

function Drawing({ example, story }: { example: ReceivableScenario; story: StoryContext }) {
  // Fragment puts nothing around the cell. `Frame` is given children and no other props, which
  // suits both; its capital letter makes JSX take it for a component and not a tag.
  const Frame = withoutTrying.includes(story.name) ? Fragment : TryIt;
  return (
    <Story story={story}>
      <Frame>
        <PurchaseCell {...callbacks} {...example} />
      </Frame>
    </Story>
  );
}

/** In the order in which they stand one under the other. */
const tickets = {
  TicketValid: ticketScenarios.readyValid(),
  TicketExpired: ticketScenarios.readyExpired(),
  TicketReimbursed: ticketScenarios.ticketReimbursed(),
  PaymentFailed: ticketScenarios.paymentFailed(),
  PaymentReversed: ticketScenarios.paymentReversed(),
  TicketPending: ticketScenarios.ticketPending(),
  TicketFailed: ticketScenarios.ticketFailed(),
  PaymentPending: ticketScenarios.paymentPending(),
  PaymentProcessing: ticketScenarios.paymentProcessing(),
};

export const receivableTicket = story({
  title,
  name: 'Receivable Ticket',
  // Entries come in the order in which `tickets` is written, so moving a line there moves the cell
  // here. The names are unique and serve as keys.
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

/**
 * The nine tickets of the stacked story, here one to a story, and two more that the stack leaves
 * out.
 */
export const ticketStories = storiesOf({
  title: `${title}/ReceivableTicket`,
  examples: {
    ...tickets,
    PaymentFailedAfterPending25Minutes: ticketScenarios.paymentPendingAfter30Minutes(),
    ValidTicketForFuture: ticketScenarios.validTicketForFuture(),
  },
  Drawing,
});

/**
 * Both names are in `withoutTrying`, so neither cell gets the frame.
 */
export const carParkStories = storiesOf({
  title: `${title}/OtherProduct`,
  examples: {
    ExpiredStalloTicket: carParkScenarios.ticketExpiredStallo(),
    ValidStalloTicket: carParkScenarios.ticketPendingStallo(),
  },
  Drawing,
});

/**
 * The payment names occur among the ticket stories as well; the last part of the title tells them
 * apart.
 */
export const passStories = storiesOf({
  title: `${title}/ReceivablePass`,
  examples: {
    PassExpired: passScenarios.readyExpired(),
    PassFailed: passScenarios.ticketFailed(),
    PassPending: passScenarios.ticketPending(),
    PassReimbursed: passScenarios.ticketReimbursed(),
    PassValidTicketPending: passScenarios.readyPending(),
    PaymentFailed: passScenarios.paymentFailed(),
    PaymentPending: passScenarios.paymentPending(),
    PaymentProcessing: passScenarios.paymentProcessing(),
    PaymentReversed: passScenarios.paymentReversed(),
  },
  Drawing,
});

/**
 * A second set under the title of the one above, because `cellBackground` is given for a set as a
 * whole. A name used in both sets would make two stories alike in title and name.
 */
export const validPassStories = storiesOf({
  title: `${title}/ReceivablePass`,
  cellBackground: true,
  examples: {
    'Pass with unlimited consumptions': passScenarios.getPassWithUnlimitedActivations(),
    'PassValid with FromTo': passScenarios.readyValid({ product: { trajectType: 'FROMTO' } }),
    'PassValid with Traject': passScenarios.readyValid({
      hasFixedJourney: true,
      product: { trajectType: 'TRAJECT' },
    }),
    PassValidFixedJourney: passScenarios.passFixedJourney(),
    PassValidTicketFailed: passScenarios.readyFailed(),
    'Valid Trivo': passScenarios.validTrivoMock(),
    ValidPassForFuture: passScenarios.validPassForFuture(),
  },
  Drawing,
});

/**
 * No name here is in `withoutTrying`, so these cells are all framed.
 */
export const subscriptionStories = storiesOf({
  title: `${title}/ReceivablePassTickets`,
  examples: {
    TrivoActivePassTickets: subscriptionScenarios.readyActiveWithFixedTraveler(),
    TrivoExpiredPassTickets: subscriptionScenarios.readyExpiredWithFixedTraveler(),
    TrivoExpiredPastActivations: subscriptionScenarios.readyExpiredPastActivations(),
  },
  Drawing,
});

/**
 * `as const` keeps the literal types, where a plain array would widen to `string[]`. The pass and
 * its ticket each choose from this list on their own.
 */
const statuses = ['PENDING', 'FAILED', 'READY', 'REIMBURSE', 'CANCELED'] as const;

/**
 * Nothing ties the controls to each other, so combinations are free: the defaults already put an
 * expired pass under the `VALID` tab. Each payment status offered is used as a key of
 * `PaymentStatusMap`, so a new one needs an entry there.
 */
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
  // The pass is built again at each drawing, with exactly one pass ticket, so that a changed
  // control takes effect. The last prop stands after the spread callbacks and so replaces the
  // shared handler of that name.
  Example: ({ controls, story }) => (
    <Story story={story}>
      <TryIt>
        <PurchaseCell
          {...callbacks}
          receivable={getReceivablePassMock({
            expired: controls.Expired,
            status: controls.ReceivableStatus,
            passTickets: [
              getReceivablePassTicketMock({
                expired: controls['Pass Ticket expired'],
                status: controls.PassTicketStatus,
              }),
            ],
          })}
          activeTab={controls['Active Tab']}
          paymentStatus={PaymentStatusMap[controls.PaymentStatus]}
          navigateToActivatePassTicket={alertOn('Navigating to pass ticket')}
        />
      </TryIt>
    </Story>
  ),
});
