import type { ReactNode } from 'react';
import { Image, View } from 'react-native';
import { translate } from '@/i18n/translate';
import type { DateInput } from '@/utils/dates/date';
import { toUIDate } from '@/utils/dates/format';
import { Button } from '../buttons/Button';
import { alert } from '../overlays/alert';
import { colorMap } from '../theme/colors';
import { fonts } from '../typography/fonts';
import { H14, H16 } from '../typography/text';
import {
  CardField,
  type CardProps,
  cardStyles,
  PaymentFailed,
  PaymentPending,
  Repurchase,
  StationLogo,
  TicketProgress,
  Wave,
} from './cardParts';

type PassOnCard = {
  product: {
    name?: string;
    description?: string;
    expirationDate?: DateInput;
    class?: number | string;
    noOfCharges: number;
    noOfChargesLeft: number;
  };
};

type Props = CardProps & { pass: PassOnCard };

type FrameProps = Props & { header: ReactNode; content?: ReactNode; footer?: ReactNode };

/** Paper with waves at both ends. Without a footer it is not torn a second time. */
const PassPreview = ({ header, content, footer, backgroundColor, styleContainer }: FrameProps) => (
  <View style={[cardStyles.card, styleContainer]}>
    <View style={cardStyles.section}>
      <Wave edge="top" />
      {header}
    </View>
    <TicketProgress style={{ backgroundColor }} />
    {content && <View style={cardStyles.section}>{content}</View>}
    {content && footer && <TicketProgress style={{ backgroundColor }} />}
    <View style={cardStyles.section}>
      {footer}
      <Wave edge="bottom" />
    </View>
  </View>
);

type ContentProps = { pass: PassOnCard; status?: string };

/** Blue for each ride left, if they can be used at all. */
const PassItems = ({ pass: { product }, status }: ContentProps) => (
  <View style={cardStyles.rides}>
    {Array.from({ length: product.noOfCharges }, (_, ride) => (
      <Image
        // biome-ignore lint/suspicious/noArrayIndexKey: a ride is its place
        key={ride}
        source={
          status === 'READY' && ride < product.noOfChargesLeft
            ? require('@/assets/images/pass-item-blue.png')
            : require('@/assets/images/pass-item-grey.png')
        }
        resizeMode="stretch"
        style={cardStyles.ride}
      />
    ))}
  </View>
);

const { endeavour, black, gray, spunPearl, white } = colorMap;
const printOf: Readonly<Record<string, { title: string; text: string }>> = {
  READY: { title: endeavour, text: black },
  PENDING: { title: gray, text: gray },
  FAILURE: { title: gray, text: gray },
};

function PassContent({ pass, status = '' }: ContentProps) {
  const { product } = pass;
  const print = printOf[status];
  return (
    <>
      <StationLogo />
      {print && (
        <>
          <H16 fontFamily={fonts.bold} color={print.title}>
            {product.name}
          </H16>
          <H14 color={print.text}>{product.description}</H14>
        </>
      )}
      <PassItems pass={pass} status={status} />
      {print && (
        <View style={cardStyles.row}>
          <CardField
            label={translate('tickets.passExpirationLabel')}
            labelColor={print.title}
            color={print.text}
          >
            {product.expirationDate && toUIDate(product.expirationDate, '/')}
          </CardField>
          <CardField label={translate('tickets.passClassLabel')} labelColor={print.title} color={print.text}>
            {product.class}
          </CardField>
        </View>
      )}
    </>
  );
}

const PassActivationFooter = ({ isSuccess }: { isSuccess: boolean }) => (
  <Button
    type="secondary"
    accessibilityLabel={translate('tickets.activateTripLabel')}
    disabled={!isSuccess}
    onPress={() => alert('Not implemented yet.')}
    style={[cardStyles.activation, { backgroundColor: isSuccess ? endeavour : spunPearl }]}
  >
    <H14 fontFamily={fonts.bold} color={white} style={cardStyles.centred}>
      {translate('tickets.activateTripLabel')}
    </H14>
  </Button>
);

/** An older card of a pass that still holds, or of one that has yet to be paid. */
export function ActivePass(props: Props) {
  const { pass, purchase, isPast, onReBuy } = props;
  const { status } = purchase.purchase;
  const content = <PassContent pass={pass} status={status} />;
  if (status === 'FAILURE')
    return <PassPreview {...props} header={<PaymentFailed onReBuy={onReBuy} />} content={content} />;

  const isReady = status === 'READY';
  const pending = <PaymentPending text={translate('tickets.paymentPendingPassDescription')} />;
  return (
    <PassPreview
      {...props}
      header={isReady ? content : pending}
      content={!isReady && content}
      footer={!isPast && <PassActivationFooter isSuccess={isReady} />}
    />
  );
}

export const PastPass = (props: Props) => (
  <PassPreview
    {...props}
    header={<Repurchase onReBuy={props.onReBuy} />}
    content={<PassContent pass={props.pass} status="PENDING" />}
  />
);
