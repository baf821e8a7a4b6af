import { initialState, setTickets, ticketsReducer } from './reducer';

const tickets = (count: number) => Array.from({ length: count }, (_, id) => ({ id }));

test('ten tickets are held at most, and a list that is not given stays', () => {
  const full = ticketsReducer(initialState, setTickets({ tickets: tickets(12) }));
  expect(full).toEqual({ data: tickets(10), currentPaymentTickets: [] });

  const paying = ticketsReducer(full, setTickets({ currentPaymentTickets: tickets(1) }));
  expect(paying).toEqual({ data: tickets(10), currentPaymentTickets: tickets(1) });
  expect(ticketsReducer(paying, setTickets())).toEqual(paying);
});
