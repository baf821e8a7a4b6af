/** To be exchanged for tickets. Each does what its name says. */
export const exchangeCodes = {
  ticket: 'SWAP-RIDE-0000-0001',
  passForTwelveRides: 'SWAP-PASS-0000-0001',
  issuedToSomebody: 'SWAP-NAME-0000-0001',
  issuedToNobody: 'SWAP-OPEN-0000-0001',
  withoutHolder: 'SWAP-LACK-0000-0001',
  forTwoPeople: 'SWAP-PAIR-0000-0001',
  forTwoThings: 'SWAP-BOTH-0000-0001',
  alreadyUsed: 'SWAP-USED-0000-0001',
  ofAnotherKind: 'SWAP-KIND-0000-0001',
  unknown: 'SWAP-NONE-0000-0001',
} as const;

/** To be claimed into an account. All but the last five can be. */
export const zoneCodes = {
  free: 'ZONE-FREE-0000-0001',
  withPartnerProducts: 'ZONE-MANY-0000-0001',
  endsToday: 'ZONE-LAST-0000-0001',
  neverEnds: 'ZONE-EVER-0000-0001',
  notBegun: 'ZONE-SOON-0000-0001',
  alreadyClaimed: 'ZONE-HELD-0000-0001',
  expired: 'ZONE-PAST-0000-0001',
  revoked: 'ZONE-VOID-0000-0001',
  consumed: 'ZONE-DONE-0000-0001',
  unknown: 'ZONE-NONE-0000-0001',
} as const;
