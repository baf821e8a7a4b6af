import type { PropsWithChildren } from 'react';
import { View } from 'react-native';
import { spacing, useTheme } from '@/designSystem';
import { ActivationPanel } from '@/features/Trivo/components/voucher/ActivationPanel';
import { OfferDetails } from '@/features/Trivo/components/voucher/OfferDetails';
import { PlaceHolder } from '@/features/Trivo/components/voucher/PlaceHolder';
import { PriceInfo } from '@/features/Trivo/components/voucher/PriceInfo';
import { Voucher } from '@/features/Trivo/components/voucher/Voucher';
import { SUPPORTED_LANGUAGES } from '@/i18n/languages';
import { alertOn, choice, flag, number, object, Story, story, TryIt, text } from '../storyKit';

const title = 'Features/Trivo/Components';

/** The voucher's screens have the brand's colour, and what stands on them is white. */
const OnBrandColour = ({ children }: PropsWithChildren) => (
  <View style={{ padding: spacing['spacing-05'], backgroundColor: useTheme().colors.operation_ui_01 }}>
    {children}
  </View>
);

export const activationPanel = story({
  title,
  name: 'Activation Panel',
  controls: {
    description: text('Description'),
    buttonText: text('Button Text'),
    alertText: text('Alert Text'),
    isError: flag(true),
    language: choice(SUPPORTED_LANGUAGES, 'en'),
  },
  Example: ({ controls, story }) => (
    <Story story={story}>
      <TryIt>
        <ActivationPanel {...controls} onPress={alertOn('on Press')} />
      </TryIt>
    </Story>
  ),
});

export const offerDetails = story({
  title,
  name: 'Offer Details',
  controls: { text: text('Text'), isLoading: flag(false) },
  Example: ({ controls, story }) => (
    <Story story={story}>
      <TryIt>
        <OnBrandColour>
          <OfferDetails {...controls} />
        </OnBrandColour>
      </TryIt>
    </Story>
  ),
});

export const placeHolder = story({
  title,
  name: 'Place Holder',
  controls: { style: object({ backgroundColor: 'green' }) },
  Example: ({ controls, story }) => (
    <Story story={story}>
      <TryIt>
        <PlaceHolder containerStyle={controls.style} placeHolderStyle={controls.style} />
      </TryIt>
    </Story>
  ),
});

export const priceInfo = story({
  title,
  name: 'Price Info',
  controls: {
    isLoading: flag(false),
    productName: text('Product Name'),
    currency: choice(['EUR', 'POUND', 'DOLLAR'], 'EUR'),
    price: number(16),
    discount: number(0),
    showDetails: flag(true),
  },
  Example: ({ controls: { productName, currency, price, discount, ...controls }, story }) => {
    const inCents = (amount: number) => ({ amount: amount * 100, currency });
    return (
      <Story story={story}>
        <TryIt>
          <OnBrandColour>
            <PriceInfo
              isLoading={controls.isLoading}
              showItemDetails={controls.showDetails}
              items={[
                {
                  id: '000',
                  firstname: 'Mirel',
                  lastname: 'Oskander',
                  quote: {
                    product: { id: '000', name: productName },
                    price: inCents(price),
                    priceCovered: inCents(discount),
                  },
                },
              ]}
            />
          </OnBrandColour>
        </TryIt>
      </Story>
    );
  },
});

export const voucher = story({
  title,
  name: 'Voucher',
  Example: ({ story }) => (
    <Story story={story}>
      <OnBrandColour>
        <Voucher
          productName="TRIVO 10 (ONE MONTH)"
          productId="002"
          firstName="MIREL"
          lastName="OSKANDER"
          validFrom="10/11/2021"
          validUntil="10/12/2021"
          travelClass="2nd Class"
          journey="ZONE QUELMAR - ZONE ZEVRANY"
          numberOfRides={10}
          description="On the day of activation you can travel between the two zones as often as you need."
        />
      </OnBrandColour>
    </Story>
  ),
});
