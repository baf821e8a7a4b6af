import { Image, type ImageSourcePropType, Pressable, View } from 'react-native';
import { translate } from '@/i18n/translate';
import { useTime } from '@/services/clock';
import { Button } from '../buttons/Button';
import { Icon } from '../icons/Icon';
import { IconKeys } from '../icons/IconKeys';
import { TintedImage } from '../icons/TintedImage';
import { colorMap, colors } from '../theme/colors';
import { fonts } from '../typography/fonts';
import { H12, H14, H16 } from '../typography/text';
import {
  CardField,
  type CardProps,
  cardStyles,
  PaymentFailed,
  PaymentPending,
  Repurchase,
  StationLogo,
  TicketProgress,
} from './cardParts';

type CardPlace = { name?: unknown; cachedData?: { name?: string } };

export type TicketOnCard = {
  from: CardPlace;
  to: CardPlace;
  /** Shown as it comes. */
  date?: string;
  isReturn?: boolean;
  /** Class 1 is the first; any other is the second. */
  product: { name?: string; class?: number };
  upgradeOptions?: unknown;
  hidePurchaseInformationLink?: boolean;
  qrCode?: ImageSourcePropType;
  controlCode?: string;
  productCode?: string;
  ticketNumber?: string;
};

type Props = CardProps & { ticket: TicketOnCard; isPurchaseHeader?: boolean };

const nameOf = ({ name, cachedData }: CardPlace) => (typeof name === 'string' ? name : cachedData?.name);

const LiveClock = () => (
  <H14 color={colorMap.endeavour}>{new Date(useTime('second')).toLocaleTimeString()}</H14>
);

function TicketQRDetails({ purchase, ticket, hasClock }: Props & { hasClock?: boolean }) {
  const { qrCode, date = '', controlCode = '', productCode = '', ticketNumber = '' } = ticket;
  const references = [
    translate('tickets.bought', { dateTime: date }),
    translate('tickets.controlCode', { controlCode }),
    translate('tickets.productCode', { productCode }),
    translate('tickets.ticketNumber', { ticketNumber }),
  ];
  return (
    <View style={cardStyles.row}>
      <Image source={qrCode} resizeMode="contain" style={cardStyles.qrCode} />
      <View style={cardStyles.column}>
        {hasClock && <LiveClock />}
        <H16 fontFamily={fonts.bold} color={colors.primaryTextColor} style={cardStyles.printed}>
          {purchase.time}
        </H16>
        {references.map((reference) => (
          <H12 key={reference} color={colors.secondaryTextColor} style={cardStyles.printed}>
            {reference}
          </H12>
        ))}
      </View>
    </View>
  );
}

function PurchaseTicketHeader(props: Props) {
  const { status } = props.purchase.purchase;
  if (props.isPast) return <Repurchase onReBuy={props.onReBuy} />;
  if (status === 'READY') return <TicketQRDetails {...props} hasClock />;
  if (status === 'FAILURE') return <PaymentFailed onReBuy={props.onReBuy} />;
  return <PaymentPending text={translate('tickets.payment.pendingDescription')} />;
}

function TicketState(props: Props) {
  const { status } = props.purchase.purchase;
  if (status === 'FAILURE') return <H14 color={colors.primaryTextColor}>Failed ticket</H14>;
  if (status === 'PENDING') return <H14 color={colors.primaryTextColor}>Pending ticket</H14>;
  return props.isPast ? <Repurchase onReBuy={props.onReBuy} /> : <TicketQRDetails {...props} />;
}

function TicketDetails({ ticket, purchase, isPast, onUpgrade, onPurchaseInfo }: Props) {
  const isReady = purchase.purchase.status === 'READY';
  const color = isReady ? colors.primaryTextColor : colors.pastTicketColor;
  const { from, to, date, isReturn, product, upgradeOptions, hidePurchaseInformationLink } = ticket;
  return (
    <View style={cardStyles.section}>
      <View style={cardStyles.title}>
        <View style={[cardStyles.titleIcon, !isReady && { backgroundColor: colors.pastTicketColor }]}>
          <TintedImage
            source={require('@/assets/icons/tickets/standard.png')}
            size={12}
            color={colorMap.white}
          />
        </View>
        <H16 fontFamily={fonts.medium} color={color}>
          {product.name}
        </H16>
      </View>
      <View style={cardStyles.row}>
        <CardField label={translate('tickets.from')} color={color}>
          {nameOf(from)}
        </CardField>
        <CardField label={translate('tickets.to')} color={color}>
          {nameOf(to)}
        </CardField>
      </View>
      <View style={cardStyles.row}>
        <CardField label={translate('tickets.date')} color={color}>
          {date}
        </CardField>
        <CardField label={translate('tickets.itineraryType')} color={color}>
          {translate(isReturn ? 'tickets.return' : 'tickets.oneWay')}
        </CardField>
      </View>
      <View style={cardStyles.row}>
        <CardField label={translate('tickets.class')} color={color}>
          {translate(
            product.class === 1 ? 'tickets.firstClassTicketSuffix' : 'tickets.secondClassTicketSuffix',
          )}
        </CardField>
        <View style={cardStyles.column}>
          {Boolean(upgradeOptions) && (
            <Button type="secondary" text={translate('tickets.enjoyFirstClass')} onPress={onUpgrade} />
          )}
        </View>
      </View>
      {isPast && !hidePurchaseInformationLink && (
        <Pressable role="button" onPress={onPurchaseInfo} style={cardStyles.title}>
          <H14 color={colors.secondaryTextColor}>{translate('tickets.purchaseInformation')}</H14>
          <Icon name={IconKeys.ARROW_RIGHT} size={15} color={colors.secondaryTextColor} />
        </Pressable>
      )}
    </View>
  );
}

/** An older card of one ticket: its proof above the line at which it would be torn off, its journey below. */
export const LegacyTicketCard = (props: Props) => (
  <View style={[cardStyles.card, props.styleContainer]}>
    <View style={cardStyles.section}>
      {props.isPurchaseHeader ? (
        <PurchaseTicketHeader {...props} />
      ) : (
        <>
          <StationLogo />
          <TicketState {...props} />
        </>
      )}
    </View>
    <TicketProgress style={{ backgroundColor: props.backgroundColor }} />
    <TicketDetails {...props} />
  </View>
);
