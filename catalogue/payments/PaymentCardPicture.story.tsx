/*
 * Shows the picture of a payment card, with its brand, side and texts set by controls.
 */
import { getStaticPropsForCard } from '@/features/Payments/components/card/cardBrands';
import { PaymentCardPicture } from '@/features/Payments/components/card/PaymentCardPicture';
import { choice, Story, story, text } from '../storyKit';

export const paymentCardPicture = story({
  title: 'Features/Payments/Components',
  name: 'PaymentCardPicture',
  controls: {
    product: choice(['1', '2', '3'], '1'),
    currentFlipSide: choice(['front', 'back'], 'front'),
    placeHolderName: text(''),
    cardNumber: text('9771 0000 0000 1113'),
    expiryDate: text(''),
    cvc: text('737'),
  },
  // A choice is text, so the product is split off and turned into a number. The other controls are
  // spread as props and must therefore bear the props' names.
  Example: ({ controls: { product, ...card }, story }) => (
    <Story story={story}>
      <PaymentCardPicture
        {...getStaticPropsForCard(Number(product))}
        paymentProductId={Number(product)}
        {...card}
      />
    </Story>
  ),
});
