import { allStatuses } from './payments/statuses';

/** What can be chosen for the whole sandbox. */
export const choices = {
  traffic: ['usual', 'onTime'],
  tripSearch: ['answered', 'unknownPlace', 'samePlace', 'tooNear', 'noResult'],
  reconstruction: ['accepted', 'refused', 'failing', 'stalling', 'empty'],
  // Whether a trip tells on which days it runs.
  serviceDays: ['told', 'missing'],
  // Of favourite trips, as the alert service lists them for a device.
  favouriteList: ['whole', 'empty'],
  token: ['usual', 'shortLived'],
  tokenRefresh: ['accepted', 'refused'],
  // The last five speak of the provider or of the app, whatever is asked for.
  tokenAnswer: [
    'usual',
    'webPage',
    'invalid_client',
    'unauthorized_client',
    'temporarily_unavailable',
    'server_error',
    'slow_down',
  ],
  // The first five are the bank's verdict. The others befall the request that creates a payment: but for a lost
  // request, a card is charged all the same. One that is sent twice is refused the second time, and a false refusal is
  // that of a proxy that breaks down after the payment.
  payment: [
    'accepted',
    'refused',
    'refusedUnnamed',
    'cancelled',
    'neverFinal',
    'answerLost',
    'requestLost',
    'gatewayError',
    'gatewayPage',
    'stalling',
    'sentTwice',
    'falseRefusal',
  ],
  // What the provider calls a payment that waits for the traveller, and one that the bank has accepted. Late news
  // come 8 seconds after the bank's verdict: until then the payment is said to wait.
  waitingStatus: ['REDIRECTED', 'PENDING_PAYMENT', 'CREATED', 'PENDING_COMPLETION'],
  paidStatus: allStatuses,
  paymentNews: ['atOnce', 'late'],
  // The page or the bank app to which a new payment leads.
  nextStep: ['usual', 'missing', 'always'],
  // Or none that the app offers.
  waysToPay: ['usual', 'none'],
  paymentStatus: ['answered', 'refused', 'answerLost', 'gatewayError', 'gatewayPage', 'stalling'],
  savedCards: ['valid', 'expired'],
  // The first of a customer's cards that open car parks and carry a partner's products. It stays on the list.
  firstTravelCard: ['active', 'blocked', 'expired'],
  fullProductList: ['answered', 'oneLate', 'oneFailing'],
  // What becomes of a paid order. Late tickets come 20 seconds after it is ready: until then they are pending, or not
  // even listed. One that has failed can be put right later, and is ready then.
  order: [
    'ready',
    'fulfilled',
    'staysPending',
    'nearlyTimesOut',
    'failsAfterPayment',
    'putRight',
    'timesOutAfterPayment',
    'reimbursed',
    'closed',
    'cancelled',
    'ticketsLate',
    'ticketsListedLate',
  ],
  // What the tickets of an order say that has failed, or ended otherwise without them.
  ticketsOfFailed: ['failed', 'pending', 'ready'],
  // What the service says of the tickets of one order when that is a voucher basket's: it may know only the others.
  voucherOrderTickets: ['told', 'empty', 'refused'],
  // Of all tickets. Its first entry is null, names no product, or is left out beside errors, and so is the first ticket
  // on each pass; or the whole list is null.
  ticketList: ['whole', 'nullEntry', 'withoutProduct', 'besideErrors', 'nullList'],
  // How tickets, passes and the rides on them tell when they hold: the ends as times, as days alone, or the last one not
  // at all.
  ticketDates: ['asTimes', 'asDays', 'withoutEnd'],
  // What they leave out, or name in a way that no app knows.
  ticketDetails: ['whole', 'withoutTravellerId', 'ofNewKind', 'withoutRidesLeft'],
  // What becomes of the rides and days on a pass that are over.
  oldRides: ['kept', 'archived'],
  // Of all orders. It can fail, be null, or come later than the app waits.
  orderList: ['answered', 'failing', 'nullList', 'answeredLate'],
  // From when on the lists show the order of a voucher basket.
  voucherOrder: ['listedOnceCarriedOut', 'listedAtOnce'],
  // By what that order names the product of each use.
  productOfUse: ['inFull', 'byIdAlone', 'missing'],
  // How an order comes back when it is made: in another status, or at another price.
  newOrder: ['pending', 'success', 'ready', 'failed', 'cancelled', 'dearer', 'cheaper', 'free'],
  // Of an order, when the app wants it cancelled. One that is ready by then stays so, and the answer says it.
  orderCancellation: ['accepted', 'tooLate'],
  // What changes something at the sales service, whatever it is. A late or lost answer tells of a change that was
  // made at once, and one that is made late of nothing for as long. A lost request never gets there; a repeated one
  // does twice, as when a browser's connection breaks, and only its second answer comes back. "One" befalls the next
  // change alone: one that is made after its loss is made late, though its connection breaks at once. The last two
  // refuse it before anybody looks at it.
  change: [
    'answered',
    'answeredLate',
    'answerLost',
    'madeLate',
    'requestLost',
    'repeated',
    'oneRequestLost',
    'oneAnswerLost',
    'oneMadeAfterLoss',
    'badRequest',
    'unauthorised',
  ],
  // Whether the sales service answers what changes nothing, or refuses it and repeats what it was asked.
  question: ['answered', 'badRequest'],
  // Of a ride or day on a pass. When the answer is lost, it is activated all the same. Listed late, the new tickets
  // are in the answer at once, but in the lists only after 20 seconds. Refused in its list, a ride is null there,
  // beside errors; and of several, the first can be activated all the same. Its ticket can also fail a second later, or
  // be reimbursed.
  activation: [
    'accepted',
    'refused',
    'refusedInList',
    'refusedForOthers',
    'answerLost',
    'ticketsListedLate',
    'ticketFails',
    'ticketReimbursed',
  ],
  // Of a voucher, be it exchanged or claimed. It is used up even when the answer is lost.
  redemption: ['accepted', 'refused', 'answerLost'],
  // Of a day of a zone subscription.
  cancellation: ['accepted', 'refused', 'answerLost'],
} as const;

/** The last one loses its next request, and then works. */
export const troubles = ['slow', 'failing', 'unreachable', 'losesOne'] as const;

/** The last two have no title, and the storm is over. */
export const topics = [
  'works',
  'disruption',
  'storm',
  'brokenLift',
  'bigEvent',
  'slipperyTracks',
  'pastStorm',
] as const;

export type Topic = (typeof topics)[number];

/** From 1, seats for everybody, to 4, packed; 0 when nobody knows. */
export const occupancies = [0, 1, 2, 3, 4] as const;

export const liveEnds = ['departures', 'arrivals'] as const;

export type TrainNews = {
  /** The day, as "2031-04-09", whose run the news is about. Otherwise it is the same every day. */
  on?: string;
  /** In minutes; below 0 for a vehicle that runs early. */
  delay?: number;
  /** Live times are known of its departures alone, or of its arrivals. */
  liveAt?: (typeof liveEnds)[number];
  /** The delay shrinks on the way, and is gone at the last station. */
  catchesUp?: boolean;
  /** Holds for every station of the train. */
  platform?: string;
  /** Until that platform was known, none was. */
  hadNoPlatform?: boolean;
  cancelled?: boolean;
  /** The codes of stations that it passes without a stop. */
  skips?: string[];
  replacedByBus?: boolean;
  occupancy?: (typeof occupancies)[number];
  /** Messages about every trip with this train as a whole, and about the leg in this train alone. */
  tripMessages?: Topic[];
  legMessages?: Topic[];
  /** How it goes when a trip with this train is asked for again. */
  reconstruction?: (typeof choices.reconstruction)[number];
  /**
   * The days, as "2031-04-09", for which a trip with this train is refused: a strike, works. Its service
   * days say nothing of them.
   */
  refusedOn?: string[];
};

export type Situations = { [Name in keyof typeof choices]: (typeof choices)[Name][number] } & {
  /** By the service's name; the ones not named work. */
  services: Record<string, (typeof troubles)[number]>;
  slowSeconds: number;
  /** From an order's payment until it is ready. */
  orderSeconds: number;
  /** From the first question for a ticket's code until it is drawn: then it is told. */
  codeSeconds: number;
  /** By the train's name, "IC2104"; the others run as `traffic` says. */
  trains: Record<string, TrainNews>;
};

const usual = (): Situations => ({
  services: {},
  slowSeconds: 3,
  orderSeconds: 4,
  codeSeconds: 0,
  trains: {},
  traffic: 'usual',
  tripSearch: 'answered',
  reconstruction: 'accepted',
  serviceDays: 'told',
  favouriteList: 'whole',
  token: 'usual',
  tokenRefresh: 'accepted',
  tokenAnswer: 'usual',
  fullProductList: 'answered',
  payment: 'accepted',
  waitingStatus: 'REDIRECTED',
  paidStatus: 'CAPTURED',
  paymentNews: 'atOnce',
  nextStep: 'usual',
  waysToPay: 'usual',
  paymentStatus: 'answered',
  savedCards: 'valid',
  firstTravelCard: 'active',
  order: 'ready',
  ticketsOfFailed: 'failed',
  ticketList: 'whole',
  ticketDates: 'asTimes',
  ticketDetails: 'whole',
  oldRides: 'kept',
  orderList: 'answered',
  voucherOrderTickets: 'told',
  voucherOrder: 'listedOnceCarriedOut',
  productOfUse: 'inFull',
  newOrder: 'pending',
  orderCancellation: 'accepted',
  change: 'answered',
  question: 'answered',
  activation: 'accepted',
  redemption: 'accepted',
  cancellation: 'accepted',
});

/** How things stand now. Services read it at every request. */
export const situations = usual();

/** What is not named goes back to how it usually is. */
export const setSituations = (wanted: Partial<Situations> = {}) => {
  Object.assign(situations, usual(), wanted);
};
