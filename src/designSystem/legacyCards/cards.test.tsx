import { render, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { Image } from 'react-native';
import { ActivePass, PastPass, Ticket } from '..';

const purchaseWith = (status?: string) => ({ time: '14:07:32', purchase: { status } });
const ticket = {
  from: { name: 'Quelmar' },
  to: { name: null, cachedData: { name: 'Zevrany' } },
  date: '09/04/2031',
  product: { name: 'Standard', class: 1 },
};

type Case = [status: string | undefined, props: Partial<ComponentProps<typeof Ticket>>, shown: string];

test.each<Case>([
  ['FAILURE', { isPast: true }, 'Failed ticket'],
  ['PENDING', { isPast: true }, 'Pending ticket'],
  ['READY', { isPast: true }, 'Repurchase'],
  ['READY', {}, 'Bought on 09/04/2031'],
  ['FAILURE', { isPast: true, isPurchaseHeader: true }, 'Repurchase'],
  ['FAILURE', { isPurchaseHeader: true }, 'Try again'],
  [undefined, { isPurchaseHeader: true }, 'We are processing your payment'],
])('the head of a ticket that is %s, with %j, says "%s"', (status, props, shown) => {
  render(<Ticket ticket={ticket} purchase={purchaseWith(status)} {...props} />);
  const heads =
    /^(Failed ticket|Pending ticket|Repurchase|Bought on .*|Try again|We are processing your payment)$/;
  expect(screen.getAllByText(heads).map(({ props: { children } }) => children)).toEqual([shown]);
  expect(screen.getByText('Zevrany')).toBeOnTheScreen();
  expect(screen.getByText('1st class')).toBeOnTheScreen();
});

const blue = require('@/assets/images/pass-item-blue.png');
const pass = {
  product: { name: 'Ten rides', expirationDate: '2031-09-04', noOfCharges: 10, noOfChargesLeft: 4 },
};

type PassCase = [
  name: string,
  Card: typeof ActivePass,
  status: string,
  isPast: boolean,
  rides: number,
  button: boolean | null,
];

test.each<PassCase>([
  ['ready', ActivePass, 'READY', false, 4, true],
  ['pending', ActivePass, 'PENDING', false, 0, false],
  ['failed', ActivePass, 'FAILURE', false, 0, null],
  ['active one of the past', ActivePass, 'READY', true, 4, null],
  ['past', PastPass, 'READY', true, 0, null],
])('a %s pass shows the rides that are left, and can be used only if it is ready', (...example) => {
  const [, Card, status, isPast, rides, canActivate] = example;
  render(<Card pass={pass} purchase={purchaseWith(status)} isPast={isPast} />);
  const pictures = screen.UNSAFE_getAllByType(Image).map(({ props }) => props.source);
  expect(pictures.filter((source) => source === blue)).toHaveLength(rides);
  const button = screen.queryByRole('button', { name: 'Activate a journey' });
  expect(button && !button.props.accessibilityState.disabled).toBe(canActivate);
});

test('a pass that names no last day shows none', () => {
  const { expirationDate: _, ...product } = pass.product;
  render(<ActivePass pass={{ product }} purchase={purchaseWith('READY')} />);
  expect(screen.getByText('Expires on:')).toBeOnTheScreen();
  expect(screen.queryByText(/\d{4}/)).toBeNull();
});
