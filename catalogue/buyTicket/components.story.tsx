/*
 * Shows the parts of the ticket purchase one by one, with made-up baskets and quotes in place of
 * real ones. Each story declares its controls, and its Example gets their current values and
 * passes them on as props. Callbacks either change local state, go to action or do nothing. Theme,
 * language and texts are read while drawing, so an Example has to run inside the app's providers.
 */
import { operatorTexts } from '@/config/operator';
import { useTheme } from '@/designSystem';
import { AcceptedTermsAndConditionsRow } from '@/features/BuyTicket/components/checkout/AcceptedTermsAndConditionsRow';
import { CheckoutSummary } from '@/features/BuyTicket/components/checkout/CheckoutSummary';
import { PassengerInfo } from '@/features/BuyTicket/components/checkout/PassengerInfo';
import { PaymentMethodContainer } from '@/features/BuyTicket/components/checkout/PaymentMethodContainer';
import { EmptySearchFields } from '@/features/BuyTicket/components/EmptySearchFields';
import { QuoteItem } from '@/features/BuyTicket/components/quote/QuoteItem';
import { ContactSupportView } from '@/features/MyOrvel/components/contact/ContactSupportView';
import { translate } from '@/i18n/translate';
import { getCurrentLanguage } from '@/store/app/selectors';
import { useAppSelector } from '@/store/hooks';
import { MockBasketItem } from '../examples/placeholders';
import { ticketQuote } from '../examples/quotes';
import {
  action,
  choice,
  colour,
  flag,
  Inset,
  Story,
  story,
  TryIt,
  text,
  UseCase,
  useControlled,
} from '../storyKit';

const title = 'Features/BuyTicket/Components';

/**
 * The control's name, Accepted, is also the key under which Example finds its value.
 */
export const termsAndConditions = story({
  title,
  name: 'Terms and Conditions',
  controls: { Accepted: flag(true) },
  Example: ({ controls, story }) => {
    // The row is told its state from outside: a press hands the opposite of hasAccepted to
    // setAccepted, and the next drawing shows it.
    const [hasAccepted, setAccepted] = useControlled(controls.Accepted);
    return (
      <Story story={story}>
        <AcceptedTermsAndConditionsRow
          hasAcceptedTermsAndConditions={hasAccepted}
          onToggle={() => setAccepted(!hasAccepted)}
          language={useAppSelector(getCurrentLanguage)}
        />
      </Story>
    );
  },
});

/**
 * The id comes after the spread and so replaces the one from the mock. The two items thus have
 * different ids, STANDARD_TICKET and PASS, whatever the mock gives them.
 */
const basket = (['STANDARD_TICKET', 'PASS'] as const).map((type) => ({
  basketItem: { ...MockBasketItem(type), id: type },
  amount: 1,
}));

export const checkoutSummary = story({
  title,
  name: 'Checkout Summary',
  Example: ({ story }) => (
    <Story story={story}>
      <CheckoutSummary basketItems={basket} quotesForOtherProducts={[]} />
    </Story>
  ),
});

export const contactSupport = story({
  title,
  name: 'Contact Support View',
  Example: ({ story }) => (
    <Story story={story}>
      <UseCase title="ContactSupportView">
        <Inset>
          <ContactSupportView />
        </Inset>
      </UseCase>
    </Story>
  ),
});

export const emptySearchFields = story({
  title,
  name: 'Empty Search Fields',
  controls: { searchField: choice(['BOTH', 'DEPARTURE', 'DESTINATION'], 'BOTH') },
  // The controls are spread as props, so the name searchField must stay equal to the prop's name.
  Example: ({ controls, story }) => (
    <Story story={story}>
      <TryIt>
        <EmptySearchFields {...controls} />
      </TryIt>
    </Story>
  ),
});

export const passengerInfo = story({
  title,
  name: 'Passenger Info',
  // The edit callback is empty, so a press leaves the example as it is.
  Example: ({ story }) => (
    <Story story={story}>
      <PassengerInfo editPassengersName={() => {}} />
    </Story>
  ),
});

/**
 * Metro resolves require while bundling and needs a literal path, so both images are listed here
 * instead of building the path from the theme. The keys must match the values of themeName.
 */
const paymentIcons = {
  light: require('@/assets/icons/payment-light.png'),
  dark: require('@/assets/icons/payment-dark.png'),
};

export const checkoutOption = story({
  title,
  name: 'Checkout Option Cell',
  // The icon is looked up on each drawing, so it follows a change of theme.
  Example: ({ story }) => (
    <Story story={story}>
      <PaymentMethodContainer
        icon={paymentIcons[useTheme().themeName]}
        title="Payment method"
        subtitle="**** **** **** 0000"
        actionTitle={translate('checkout.editPaymentMethod')}
        cellAction={() => {}}
      />
    </Story>
  ),
});

/** Those with an icon of their own. */
const productIds =
  '000 001 039 040 041 042 043 046 050 070 089 094 097 65P 700 800 805 806 832 FRO S02 S03 DP1 DP3 DP5'.split(
    ' ',
  );

/**
 * The ids are strings, which keeps leading zeros: the default '000' would be lost as a number.
 */
export const quoteItem = story({
  title,
  name: 'Quote Item',
  controls: {
    id: choice(productIds, '000'),
    productName: text('Product Name'),
    productDescription: text('Product Description'),
    longDescription: text('Product Long Description'),
    moreInfoURL: text(`https://${operatorTexts.websiteEn}`),
    quoteText: text('Quote Text'),
    quoteBackgroundColor: colour('skyblue'),
    quoteTextColor: colour('green'),
  },
  // The id, name and description are taken out by name; what is left in quote holds the long
  // description, link, label text and the two label colours.
  Example: ({ controls: { id, productName, productDescription, ...quote }, story }) => {
    // Each colour is used for light and dark alike, so skyblue chosen in the control stays skyblue
    // in both themes. The amount below is fixed at 0: onAmountChange goes to action and does not
    // alter what is drawn.
    const [background, letters] = [quote.quoteBackgroundColor, quote.quoteTextColor];
    return (
      <Story story={story}>
        <TryIt>
          <QuoteItem
            quote={ticketQuote(id, 9999, {
              product: {
                name: productName,
                description: productDescription,
                longDescription: quote.longDescription,
                moreInfoURL: quote.moreInfoURL,
              },
              labels: [
                {
                  value: quote.quoteText,
                  backgroundColor: { light: background, dark: background },
                  textColor: { light: letters, dark: letters },
                },
              ],
            })}
            amount={0}
            onAmountChange={action('onAmountChange')}
          />
        </TryIt>
      </Story>
    );
  },
});
