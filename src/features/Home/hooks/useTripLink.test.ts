import { act, renderHook } from '@testing-library/react-native';
import type { ScreenNavigation } from '@/navigation/screenNavigation';
import { links } from '@/platform/links';
import { expectLaunchingLink } from '@/services/launchingLink';
import { useTripLink } from './useTripLink';

jest.mock('@/platform/links', () => ({
  links: { initial: jest.fn(), onLink: () => () => {}, canOpen: async () => true },
}));

test.each([
  ['velmoramobileapp://routeplanner/trip/12', [['NewPurchase', {}]]],
  ['velmoramobileapp://routeplanner/trip/', []],
  ['velmora://routeplanner/trip/12', []],
])('%s opens %j, and no more when the screen is drawn anew', async (url, opened) => {
  jest.mocked(links.initial).mockResolvedValue(url);
  const navigate = jest.fn();
  const drawHome = () => renderHook(() => useTripLink({ navigate } as unknown as ScreenNavigation));
  expectLaunchingLink();
  drawHome().unmount();
  drawHome();
  await act(async () => {});
  expect(navigate.mock.calls).toEqual(opened);
});
