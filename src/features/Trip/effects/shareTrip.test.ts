import { at, leg, station, tripOf } from '@catalogue/examples/trips';
import { alert } from '@/designSystem/overlays/alert';
import { calendar } from '@/platform/calendar';
import { mail } from '@/platform/mail';
import { share } from '@/platform/share';
import { shareTrip } from './shareTrip';

jest.mock('@/designSystem/overlays/alert', () => ({ alert: jest.fn() }));
jest.mock('@/platform/calendar', () => ({ calendar: { create: jest.fn() } }));
jest.mock('@/platform/mail', () => ({ mail: { compose: jest.fn() } }));
jest.mock('@/platform/share', () => ({ share: { send: jest.fn() } }));

const services = { 'By email': mail.compose, 'In my calendar': calendar.create, 'Another way': share.send };
const trip = tripOf([leg('1', station('A', { time: at('08:00') }), station('B', { time: at('09:00') }))]);
const notSaved = 'Your journey has not been added to your calendar.';

test.each([
  ['By email', 'resolve', 'SHARED', 'Your journey has been shared.'],
  ['By email', 'resolve', 'UNKNOWN', undefined],
  ['Another way', 'resolve', 'NOT_SHARED', 'Your journey has not been shared.'],
  ['Another way', 'reject', new Error('No app'), 'Your journey has not been shared.'],
  ['Another way', 'reject', undefined, undefined],
  ['In my calendar', 'resolve', 'SAVED', 'Your journey has been added to your calendar.'],
  ['In my calendar', 'resolve', 'CANCELED', notSaved],
  ['In my calendar', 'resolve', 'UNKNOWN', undefined],
  ['In my calendar', 'reject', new Error('Busy'), notSaved],
  [
    'In my calendar',
    'reject',
    'permissionNotGranted',
    "Allow the app to use your calendar in your phone's settings.",
  ],
] as const)('%s: %s with %s tells %j', async (way, end, answer, told) => {
  (services[way] as jest.Mock).mockImplementation(() =>
    end === 'resolve' ? Promise.resolve(answer) : Promise.reject(answer),
  );
  shareTrip(trip);
  const { calls } = jest.mocked(alert).mock;
  await calls[0]?.[2]?.find(({ text }) => text === way)?.onPress?.();
  expect(services[way]).toHaveBeenCalledTimes(1);
  expect(calls[1]?.[1]).toBe(told);
});
