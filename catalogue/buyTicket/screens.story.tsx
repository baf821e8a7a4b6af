/*
 * Shows whole screens around the ticket purchase: the account screens, and a checkout that ends in
 * an error. The account screens share one drawing and one stored email address, while the checkout
 * error is put together by hand from a header, a summary and an error.
 */
import { ErrorScreen, Header, HeaderBackButton } from '@/designSystem';
import { CheckoutSummary } from '@/features/BuyTicket/components/checkout/CheckoutSummary';
import {
  AccountLogin,
  AccountSignupConfirmation,
  ResendConfirmation,
  ResetPassword,
} from '@/features/MyOrvel/screens/PurchaseAccountScreens';
import { setTempEmail } from '@/features/MyOrvel/state/profile/actions';
import { MockBasketItem } from '../examples/placeholders';
import { alertOn, flag, Screen, Story, storiesOf, story } from '../storyKit';

const title = 'Features/BuyTicket/Screens';

/**
 * The keys of examples are the story names. The component under a key reaches Drawing as example,
 * so a further screen needs no more than one entry here.
 */
export const accountScreens = storiesOf({
  title,
  stored: [setTempEmail('mirel.oskander@post.example')],
  examples: {
    'Account Login': AccountLogin,
    'Account Sign Up Confirmation': AccountSignupConfirmation,
    'Resend Confirmation': ResendConfirmation,
    'Reset Password': ResetPassword,
  },
  Drawing: ({ example, story }) => (
    <Story story={story}>
      <Screen screen={example} />
    </Story>
  ),
});

const basket = [{ basketItem: MockBasketItem('STANDARD_TICKET'), amount: 1 }];

export const checkoutError = story({
  title,
  name: 'Checkout Error',
  controls: { showRefetchButton: flag(true) },
  // Spreading the controls passes showRefetchButton on under its own name; onPress comes after
  // them.
  Example: ({ controls, story }) => (
    <Story story={story}>
      <Header
        leftButtonContent={<HeaderBackButton />}
        leftButtonA11y={{ accessibilityLabel: 'Back' }}
        onPressLeftButton={alertOn('Pressed left button')}
        textTitle="Mock title"
      />
      <CheckoutSummary basketItems={basket} quotesForOtherProducts={[]} />
      <ErrorScreen {...controls} onPress={alertOn('On Press')} />
    </Story>
  ),
});
