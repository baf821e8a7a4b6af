/*
 * Renders the whole checkout against a real store and checks what happens to voucher uses there.
 * The first group of tests removes the last line and compares what is left, which questions were
 * asked and whether the traveller was sent back. The last test follows the pay button while travel
 * cards are loaded. Both go through open, which fixes the clock, fills the basket and answers each
 * alert by itself.
 */
import { loginOf } from '@catalogue/examples/idTokens';
import { trivoBasketItem, trivoOffer } from '@catalogue/examples/vouchers';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import type { TravelerCard } from '@/features/MyOrvel/records';
import { loadTravelerCardsSuccess } from '@/features/MyOrvel/state/profile/actions';
import type { TrivoVoucherBasketItem } from '@/features/Sales/records/vouchers';
import { updateTrivoVoucherBasket } from '@/features/Trivo/state/actions';
import { getTrivoVoucherBasket } from '@/features/Trivo/state/selectors';
import { createStore } from '@/store/root/store';
import { CheckoutContainer } from './CheckoutContainer';

const edge = { top: 0, bottom: 0, left: 0, right: 0 };
/**
 * Has to name the same day as the fake clock set in open.
 */
const today = '2031-04-09';

/**
 * One object stands for several uses: dispatching it twice puts two uses in the basket.
 */
const use = trivoBasketItem(today);
/**
 * Same day as the use above but another product, which the cases below treat as dependent on a
 * subscription.
 */
const ofPartner = trivoBasketItem(today, { offer: trivoOffer({ productId: 'OMNIPAS' }) });

/** Opens the checkout of these uses, where each question is answered with its last button. */
function open(...uses: TrivoVoucherBasketItem[]) {
  // Months count from zero, so 3 is April: the clock stands at 8 in the morning, local time, on 9
  // April 2031.
  jest.useFakeTimers({ now: new Date(2031, 3, 9, 8) });
  // Presses the last button as soon as the alert is shown, so the outcome can be read right after
  // the press, without waiting.
  const ask = jest.spyOn(Alert, 'alert').mockImplementation((_, __, buttons) => buttons?.at(-1)?.onPress?.());
  const store = createStore();
  store.dispatch(loginOf('Ada'));
  for (const item of uses) store.dispatch(updateTrivoVoucherBasket(item));
  const leave = jest.fn();
  render(
    <Provider store={store}>
      <SafeAreaProvider initialMetrics={{ insets: edge, frame: { x: 0, y: 0, width: 390, height: 800 } }}>
        <CheckoutContainer
          isFocused
          onBackPressed={leave}
          navigateToPassengerInfo={jest.fn()}
          navigateToSelectKolvo={jest.fn()}
          navigateToNewPaymentMethods={jest.fn()}
          navigateToSavedPaymentMethods={jest.fn()}
        />
      </SafeAreaProvider>
    </Provider>,
  );
  return {
    store,
    /** The lines stand by the products' names, so this is a subscription. */
    removeFromLastLine() {
      // The slice keeps only the last match, which belongs to the lowest line on the screen.
      const [bin] = screen.getAllByRole('button', { name: 'Remove from basket' }).slice(-1);
      if (bin) fireEvent.press(bin);
    },
    // A function, because the store and the mocks must be read after the removal and not when the
    // screen opens.
    outcome: () => ({
      left: getTrivoVoucherBasket(store.getState()).length,
      questions: ask.mock.calls.map(([, description]) => description),
      isOver: leave.mock.calls.length > 0,
    }),
  };
}

// Puts the real Alert.alert back, so the questions of one case don't count in the next.
afterEach(() => jest.restoreAllMocks());

// Each row gives the uses, the number left after one removal, and the question expected, if any.
// In the third row one of four goes and three stay, because the second subscription still covers
// the partner's products. In the fourth the remaining subscription is for the 10th, so removing
// the one for the 9th empties the basket.
test.each([
  ['one of two like it goes alone', [use, use], 1, undefined],
  ['the last asks, and takes the traveller back', [use], 0, /redirected to the vouchers page/],
  ["one of two subscriptions leaves the partner's products", [use, use, ofPartner, ofPartner], 3, undefined],
  [
    'a subscription for another day covers none of them',
    [trivoBasketItem('2031-04-10'), use, ofPartner],
    0,
    /require a PRODUCT TRIVO/,
  ],
  [
    "without a subscription, no partner's product can be bought",
    [use, ofPartner],
    0,
    /require a PRODUCT TRIVO/,
  ],
])('a use that is removed: %s', (_, uses, left, question) => {
  const { removeFromLastLine, outcome } = open(...uses);
  removeFromLastLine();
  const questions = question ? [expect.stringMatching(question)] : [];
  // The traveller should be taken back exactly when nothing is left.
  expect(outcome()).toEqual({ left, questions, isOver: left === 0 });
});

test("a partner's product is not paid without a travel card that holds on its day", () => {
  const { store } = open(
    trivoBasketItem(today, {
      offer: { ...trivoOffer(), product: { id: 'OMNIPAS', name: 'Bus pass', isKolvoNeeded: true } },
    }),
  );
  // Ticked first, so that the missing card is what keeps the button disabled below.
  fireEvent.press(screen.getByRole('checkbox'));
  const payButton = () => screen.getByRole('button', { name: /^Pay/ });
  expect(payButton()).toBeDisabled();
  // Wrapped in act so that the screen has rendered the new cards before the next expectation.
  const hold = (...cards: TravelerCard[]) => act(() => void store.dispatch(loadTravelerCardsSuccess(cards)));
  // Expired the day before the use, so it must not count.
  const expired = { cardNumber: '11', expireDate: '2031-04-08' };
  hold(expired);
  expect(payButton()).toBeDisabled();
  // The second card has no expiry date and counts as valid.
  hold(expired, { cardNumber: '22' });
  // Throws when no label contains 22, so it also checks that the valid card is the one shown.
  screen.getByLabelText(/22/);
  expect(payButton()).toBeEnabled();
});
