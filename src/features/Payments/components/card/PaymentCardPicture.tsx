import { memo, useEffect, useState } from 'react';
import { Animated, Image, StyleSheet, View } from 'react-native';
import { colorMap, fonts, H11, H12, H15 } from '@/designSystem';
import { translate } from '@/i18n/translate';
import { animatesNatively, useWindowSize } from '@/platform/device';
import { useKeyboardScale } from '../../hooks/useKeyboardScale';
import { CARD_PRODUCT_IDS } from '../../rules/paymentProducts';
import type { CardBrand } from './cardBrands';

export const CARD_SIDE_NAMES = { front: 'front', back: 'back' } as const;

const CARD_PROPORTION = 0.58;
const CARD_OFFSET = 30;
const TURN_MS = 400;

type Values = Partial<Record<'placeHolderName' | 'cardNumber' | 'expiryDate' | 'cvc', string>>;

type PaymentCardPictureProps = CardBrand &
  Values & {
    paymentProductId?: number;
    currentFlipSide?: keyof typeof CARD_SIDE_NAMES;
    defaultCvcPlaceHolder?: string;
  };

const typedOr = (text: string | undefined, placeholder: string) => (text?.trim() ? text : placeholder);

/** A browser would draw several plain blanks as one, and the groups would be lost. */
const spacedOut = (text: string) => text.replace(/./g, '$&\u00a0');

const parseInputValues = (props: PaymentCardPictureProps): Required<Values> => ({
  placeHolderName: typedOr(props.placeHolderName, translate('payments.card.defaultPlaceHolderName')),
  cardNumber: spacedOut(typedOr(props.cardNumber, translate('payments.card.defaultCardNumber'))),
  expiryDate: props.expiryDate?.trim() || translate('payments.card.defaultExpiryDate'),
  cvc: props.cvc?.trim() || props.defaultCvcPlaceHolder || '',
});

/**
 * The card that is being typed, which turns over for its code. It says nothing that the fields don't. No screen shows it.
 */
export function PaymentCardPicture(props: PaymentCardPictureProps) {
  const { frontSideImage, backSideImage, logo, logoImageStyle, chip, isBackSide } = props;
  const { width } = useWindowSize();
  const scale = useKeyboardScale();
  const values = parseInputValues(props);
  const showsBack = isBackSide && props.currentFlipSide === CARD_SIDE_NAMES.back;

  const [turn] = useState(() => new Animated.Value(Number(showsBack)));
  useEffect(() => {
    const turning = Animated.timing(turn, {
      toValue: Number(showsBack),
      duration: TURN_MS,
      useNativeDriver: animatesNatively,
    });
    turning.start();
    return () => turning.stop();
  }, [turn, showsBack]);
  const turned = (...outputRange: string[]) => [
    styles.side,
    {
      transform: [{ perspective: 1000 }, { rotateY: turn.interpolate({ inputRange: [0, 1], outputRange }) }],
    },
  ];

  return (
    <Animated.View style={{ width, height: width * CARD_PROPORTION, transform: [{ scale }] }} aria-hidden>
      <Animated.View style={turned('0deg', '180deg')}>
        <PaymentCardFront
          {...{ frontSideImage, logo, logoImageStyle, chip, ...values }}
          hasCodeInFront={props.paymentProductId === CARD_PRODUCT_IDS.AMERICAN_EXPRESS}
        />
      </Animated.View>
      {isBackSide && (
        <Animated.View style={turned('-180deg', '0deg')}>
          <PaymentCardBack backSideImage={backSideImage} cvc={values.cvc} />
        </Animated.View>
      )}
    </Animated.View>
  );
}

/** What is printed on a card neither grows nor wraps. */
const printed = { allowFontScaling: false, numberOfLines: 1, color: colorMap.white, fontFamily: fonts.book };
const code = { ...printed, color: colorMap.black, fontFamily: fonts.bold };

type FrontProps = Required<Values> &
  Pick<CardBrand, 'frontSideImage' | 'logo' | 'logoImageStyle' | 'chip'> & { hasCodeInFront: boolean };

const PaymentCardFront = memo(({ hasCodeInFront, logo, logoImageStyle, ...card }: FrontProps) => (
  <>
    <Image source={card.frontSideImage} style={styles.ground} resizeMode="contain" />
    <View style={styles.content}>
      {!hasCodeInFront && <Image source={logo} style={[styles.logo, logoImageStyle]} resizeMode="contain" />}
      <View style={styles.chipLine}>
        <Image source={card.chip} style={styles.chip} />
        {hasCodeInFront && (
          <H15 {...code} style={styles.frontCode}>
            {card.cvc}
          </H15>
        )}
      </View>
      <H15 {...printed}>{card.cardNumber}</H15>
      <View style={!hasCodeInFront && styles.centred}>
        <H11 {...printed} fontFamily={fonts.medium}>
          {translate('payments.card.expiry')}
        </H11>
        <H12 {...printed} fontFamily={fonts.bold}>
          {card.expiryDate}
        </H12>
      </View>
      <H15 {...printed} style={styles.holder}>
        {card.placeHolderName}
      </H15>
    </View>
  </>
));

const PaymentCardBack = memo(({ backSideImage, cvc }: Pick<CardBrand, 'backSideImage'> & { cvc: string }) => (
  <>
    <Image source={backSideImage} style={styles.ground} resizeMode="contain" />
    <View style={styles.codeBox}>
      <H12 {...code}>{cvc}</H12>
    </View>
  </>
));

const styles = StyleSheet.create({
  side: {
    position: 'absolute',
    inset: CARD_OFFSET / 2,
    borderRadius: 12,
    backfaceVisibility: 'hidden',
    boxShadow: '0 2px 6px rgba(0,0,0,0.3)',
  },
  ground: { position: 'absolute', width: '100%', height: '100%' },
  content: { flex: 1, gap: 10, padding: 15 },
  logo: { alignSelf: 'flex-end' },
  chipLine: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  chip: { width: 30, height: 24 },
  frontCode: { width: 74, lineHeight: 36, textAlign: 'center' },
  centred: { alignItems: 'center' },
  holder: { position: 'absolute', left: 15, right: 15, bottom: 15 },
  codeBox: {
    position: 'absolute',
    right: 15,
    bottom: 50,
    width: 65,
    height: 50,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
