/*
 * Checks that the catalogue's purchase scenarios lead to the state they are listed under. Each
 * entry of the table becomes a test of its own, which builds the purchases and puts their status,
 * payment and time of issue through getPurchaseUIState.
 */
import { getPurchaseUIState } from '@/features/Purchases/rules/purchaseState';
import { carParkScenarios, passScenarios, ticketScenarios } from './purchaseScenarios';

const states = {
  TICKET_READY: [
    ticketScenarios.readyValid,
    ticketScenarios.readyExpired,
    ticketScenarios.validTicketForFuture,
    passScenarios.readyValid,
    passScenarios.readyExpired,
    carParkScenarios.ticketPendingStallo,
  ],
  TICKET_PENDING: [ticketScenarios.ticketPending, passScenarios.ticketPending],
  TICKET_FAILED: [ticketScenarios.ticketFailed, passScenarios.ticketFailed],
  TICKET_REIMBURSED: [
    ticketScenarios.ticketReimbursed,
    ticketScenarios.paymentReversed,
    passScenarios.ticketReimbursed,
    passScenarios.paymentReversed,
  ],
  PAYMENT_FAILED: [ticketScenarios.paymentFailed, passScenarios.paymentFailed],
  PAYMENT_PROCESSING: [
    ticketScenarios.paymentPending,
    ticketScenarios.paymentPendingAfter30Minutes,
    ticketScenarios.paymentProcessing,
    passScenarios.paymentPending,
    passScenarios.paymentProcessing,
  ],
};

test.each(Object.entries(states))('%s is what its stories show', (state, scenarios) => {
  const shown = scenarios.map((scenario) => {
    const { receivable, paymentStatus } = scenario();
    return getPurchaseUIState(receivable.status, paymentStatus, receivable.issuingDateTime);
  });
  // As sets drop repeats, a failure names the states that came out, not the scenario that gave
  // them. An empty list would fail too.
  expect(new Set(shown)).toEqual(new Set([state]));
});
