import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { type HostInstance, Text } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { backButton } from '@/platform/backButton';
import { screenReader } from '@/platform/screenReader';
import { place } from '@/platform/screenReader/place';
import { FailureBoundary } from '../status/FailureBoundary';
import { AccessibilityModal } from './AccessibilityModal';
import { Portal, PortalHost } from './Portal';
import { SlideDownPanel } from './SlideDownPanel';

jest.mock('@/platform/backButton', () => ({ backButton: { onPress: jest.fn(() => () => {}) } }));
const metrics = {
  frame: { x: 0, y: 0, width: 400, height: 800 },
  insets: { top: 0, left: 0, right: 0, bottom: 0 },
};

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const settle = () => act(() => jest.advanceTimersByTime(1000));
const pressOutside = () => fireEvent.press(screen.getByTestId('outside', { includeHiddenElements: true }));
function pressBack() {
  let isTaken: boolean | undefined;
  act(() => {
    isTaken = jest.mocked(backButton.onPress).mock.lastCall?.[0]();
  });
  return isTaken;
}
const app = (panel: React.ReactNode) => (
  <SafeAreaProvider initialMetrics={metrics}>
    <PortalHost>
      <Text>screen</Text>
      {panel}
    </PortalHost>
  </SafeAreaProvider>
);

/** Shows an open panel that writes down what it tells its owner. */
function openPanel({ asksOwner }: { asksOwner: boolean }) {
  const told: unknown[] = [];
  const panel = (visible: boolean) =>
    app(
      <SlideDownPanel
        visible={visible}
        slider={<Text>content</Text>}
        onOverlayPress={() => told.push('overlay')}
        modalOnRequestClose={asksOwner ? (request) => told.push(request) : undefined}
      />,
    );
  const { rerender } = render(panel(true));
  settle();
  return { told, clearVisible: () => rerender(panel(false)) };
}

describe('a panel whose owner closes it', () => {
  const request = { hideModal: true };

  test('tells when it has gone, and not before', () => {
    const { told, clearVisible } = openPanel({ asksOwner: true });
    clearVisible();
    expect(told).toEqual([]);
    expect(screen.getByText('content')).toBeOnTheScreen();
    settle();
    expect(told).toEqual([request]);
    expect(screen.queryByText('content')).toBeNull();
  });

  test('closes at a press outside and keeps the back button from the screen below', () => {
    const { told } = openPanel({ asksOwner: true });
    expect(pressBack()).toBe(true);
    expect(told).toEqual([request]);
    pressOutside();
    expect(told).toEqual([request, 'overlay']);
    settle();
    expect(told).toEqual([request, 'overlay', request]);
  });
});

test('a panel that only tells about presses outside leaves the back button to the screen', () => {
  const { told } = openPanel({ asksOwner: false });
  expect(pressBack()).toBe(false);
  pressOutside();
  settle();
  expect(told).toEqual(['overlay', 'overlay', 'overlay']);
});

test('while a panel is open, screen readers find only the panel', () => {
  const { clearVisible } = openPanel({ asksOwner: true });
  expect(screen.queryByText('screen')).toBeNull();
  clearVisible();
  settle();
  expect(screen.getByText('screen')).toBeOnTheScreen();
});

const element = (isConnected: boolean) => ({ isConnected }) as HostInstance;

test.each([
  ['closed by a gesture', true, undefined],
  ['closed by its own button', true, element(false)],
  ['that has led to another screen', false, element(true)],
])('after a panel %s, a screen reader goes back to what opened it: %s', async (_, goesBack, pressed) => {
  const opener = element(true);
  jest.spyOn(screenReader, 'isRunning').mockResolvedValue(true);
  const focused: unknown[] = [];
  jest.spyOn(screenReader, 'focus').mockImplementation(({ current }) => focused.push(current));
  place.note(opener);
  const { clearVisible } = openPanel({ asksOwner: true });
  if (pressed) place.note(pressed);
  clearVisible();
  settle();
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(focused).toEqual([goesBack ? opener : null]);
});

test('a modal without an owner closes by itself and opens again only after its flag was off', () => {
  const modal = (isVisible: boolean) =>
    app(
      <AccessibilityModal isVisible={isVisible}>
        <Text>content</Text>
      </AccessibilityModal>,
    );
  const { rerender } = render(modal(true));
  settle();
  pressOutside();
  settle();
  rerender(modal(true));
  settle();
  expect(screen.queryByText('content')).toBeNull();
  rerender(modal(false));
  rerender(modal(true));
  settle();
  expect(screen.getByText('content')).toBeOnTheScreen();
});

const Broken = () => {
  throw new Error('Broken on purpose');
};

test('a layer that fails costs the place where it stands, not all screens', () => {
  const told = jest.spyOn(console, 'error').mockImplementation(() => {});
  render(
    app(
      <FailureBoundary fallback={(_, failure) => <Text>{String(failure)}</Text>}>
        <Portal>
          <Broken />
        </Portal>
      </FailureBoundary>,
    ),
  );
  told.mockRestore();
  expect(screen.getByText('Error: Broken on purpose')).toBeTruthy();
  expect(screen.getByText('screen')).toBeTruthy();
});
