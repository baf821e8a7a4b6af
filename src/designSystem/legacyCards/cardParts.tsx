import type { PropsWithChildren } from 'react';
import {
  Image,
  type ImageSourcePropType,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import { translate } from '@/i18n/translate';
import { isAndroid } from '@/platform/device';
import { Button } from '../buttons/Button';
import { Icon } from '../icons/Icon';
import { IconKeys } from '../icons/IconKeys';
import { TintedImage } from '../icons/TintedImage';
import { colorMap, colors } from '../theme/colors';
import { spacing } from '../theme/spacing';
import { fonts } from '../typography/fonts';
import { H12, H14 } from '../typography/text';

/* The older cards are paper: white, with the same dark print in both themes. */

type CardPurchase = { purchase: { status?: string }; time?: string };

/** What every card takes of its screen. */
export type CardProps = {
  purchase: CardPurchase;
  isPast?: boolean;
  onReBuy?: () => void;
  onUpgrade?: () => void;
  onPurchaseInfo?: () => void;
  /** Of what lies behind the card, which shows through its notches. */
  backgroundColor?: string;
  styleContainer?: StyleProp<ViewStyle>;
};

type ProgressProps = { value?: number; maxValue?: number; dotsCount?: number; style?: StyleProp<ViewStyle> };

/** The row at which a card would be torn: a notch at each end, and dots that can fill up. */
export function TicketProgress({ value = 0, maxValue = 1, dotsCount = 20, style }: ProgressProps) {
  const filled = Math.ceil((dotsCount * value) / maxValue);
  return (
    <View style={cardStyles.divider}>
      {!isAndroid && <View style={[cardStyles.notch, cardStyles.leftNotch, style]} />}
      {Array.from({ length: dotsCount }, (_, place) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a dot is its place
        <View key={place} style={[cardStyles.dot, place < filled && cardStyles.filledDot]} />
      ))}
      {!isAndroid && <View style={[cardStyles.notch, cardStyles.rightNotch, style]} />}
    </View>
  );
}

export const StationLogo = () => (
  <View style={cardStyles.logo}>
    <Icon name={IconKeys.STATION} flat size={25} color={colors.pastTicketColor} />
  </View>
);

type FieldProps = PropsWithChildren<{ label: string; labelColor?: string; color?: string }>;

/** One of two columns. */
export const CardField = ({
  label,
  labelColor = colors.secondaryTextColor,
  color = colors.primaryTextColor,
  children,
}: FieldProps) => (
  <View style={cardStyles.column}>
    <H12 color={labelColor}>{label}</H12>
    <H14 fontFamily={fonts.medium} color={color}>
      {children}
    </H14>
  </View>
);

export const Repurchase = ({ onReBuy }: Pick<CardProps, 'onReBuy'>) => (
  <Button
    type="secondary"
    text={translate('tickets.rebuy')}
    onPress={onReBuy}
    style={cardStyles.wideButton}
  />
);

type StatusProps = PropsWithChildren<{ face: ImageSourcePropType; title?: string; text: string }>;

const CardStatus = ({ face, title, text, children }: StatusProps) => (
  <View style={cardStyles.status}>
    <TintedImage source={face} size={24} color={colors.secondaryTextColor} />
    {title && (
      <H14 fontFamily={fonts.bold} color={colors.primaryTextColor} style={cardStyles.centred}>
        {title}
      </H14>
    )}
    <H14 color={colors.secondaryTextColor} style={cardStyles.centred}>
      {text}
    </H14>
    {children}
  </View>
);

export const PaymentFailed = ({ onReBuy }: Pick<CardProps, 'onReBuy'>) => (
  <CardStatus
    face={require('@/assets/icons/sad-face.png')}
    text={translate('tickets.payment.failureDescription')}
  >
    <Button type="secondary" text={translate('tickets.tryAgain')} onPress={onReBuy} />
  </CardStatus>
);

export const PaymentPending = ({ text }: { text: string }) => (
  <CardStatus
    face={require('@/assets/icons/happy-face.png')}
    title={translate('tickets.payment.pendingTitle')}
    text={text}
  />
);

export const Wave = ({ edge }: { edge: 'top' | 'bottom' }) => (
  <Image
    source={
      edge === 'top'
        ? require('@/assets/images/pass-wave-top.png')
        : require('@/assets/images/pass-wave-bottom.png')
    }
    resizeMode="stretch"
    style={[cardStyles.wave, { [edge]: -9 }]}
  />
);

const notchRadius = 10;

export const cardStyles = StyleSheet.create({
  card: { boxShadow: '0 2px 6px rgba(0, 0, 0, 0.12)' },
  section: {
    padding: spacing['spacing-05'],
    gap: spacing['spacing-04'],
    backgroundColor: colors.ticketPreviewBackround,
  },
  divider: {
    zIndex: 1,
    height: 2 * notchRadius,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: spacing['spacing-05'],
    backgroundColor: colors.ticketPreviewBackround,
  },
  notch: {
    position: 'absolute',
    width: notchRadius,
    height: 2 * notchRadius,
    backgroundColor: colorMap.shadeLightest,
  },
  leftNotch: { left: 0, borderTopRightRadius: notchRadius, borderBottomRightRadius: notchRadius },
  rightNotch: { right: 0, borderTopLeftRadius: notchRadius, borderBottomLeftRadius: notchRadius },
  dot: {
    width: 5,
    height: 5,
    borderRadius: 2.5,
    borderWidth: 1,
    borderColor: colors.ticketPreviewProgressBorder,
    backgroundColor: colors.ticketPreviewProgressBg,
  },
  filledDot: { borderWidth: 0, backgroundColor: colors.headerBackgroundColor },
  logo: { alignSelf: 'flex-end' },
  row: { flexDirection: 'row', gap: spacing['spacing-04'] },
  column: { flex: 1 },
  title: { flexDirection: 'row', alignItems: 'center', gap: spacing['spacing-03'] },
  titleIcon: {
    width: 20,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 10,
    backgroundColor: colorMap.endeavour,
  },
  qrCode: { width: '45%', height: 150 },
  printed: { fontStyle: 'italic' },
  status: { minHeight: 150, alignItems: 'center', justifyContent: 'center', gap: spacing['spacing-03'] },
  centred: { textAlign: 'center' },
  wideButton: { minWidth: '70%', alignSelf: 'center' },
  activation: { width: '80%', alignSelf: 'center' },
  rides: { flexDirection: 'row', alignItems: 'center', height: 40, gap: 3 },
  ride: { flex: 1, height: 20 },
  wave: { position: 'absolute', left: 0, right: 0, width: '100%', height: 10 },
});
