/*
 * Puts the checkout together from the basket in the store and decides whether paying is possible.
 * Selectors give the lines, the total and the cards. From these follow three conditions: something
 * is loading, the payment failed to initialise, or a card is lacking. They choose what stands
 * under the summary and whether the pay button is enabled. A press on the disabled button is
 * remembered in `missed`, and an effect then leads to the row that needs attention.
 */
import { useEffect, useRef, useState } from 'react';
import { ScrollView, type ScrollViewInstance, StyleSheet, View, type ViewInstance } from 'react-native';
import { isKolvoEnabled } from '@/config/settings';
import { clearOfFloatingButton, ErrorScreen, Spinner, spacing } from '@/designSystem';
import { leadTo } from '@/designSystem/inputs/leadTo';
import type { TravelerCard } from '@/features/MyOrvel/records';
import { isLoadingTravelCards } from '@/features/MyOrvel/state/profile/selectors';
import { PaymentMethodRow } from '@/features/Payments/components/PaymentMethodRow';
import { getSelectedPaymentMethod } from '@/features/Payments/state/methodSelectors';
import { StalloNotice } from '@/features/Stallo/components/StalloNotice';
import { cardIsNeeded } from '@/features/Stallo/hooks/useStalloNotice';
import { HapticEvents, triggerHaptic } from '@/services/haptics';
import { getCurrentLanguage } from '@/store/app/selectors';
import { useAppSelector } from '@/store/hooks';
import { useClassChange } from '../../hooks/useClassChange';
import { usePaymentInitialisation } from '../../hooks/usePaymentInitialisation';
import { useVoucherRemoval } from '../../hooks/useVoucherRemoval';
import { isSingleStalloBasket } from '../../rules/checkout';
import {
  getCurrencyType,
  getFilteredBasketByUserAndGroupedByProductType,
  getFilteredTrivoVoucherBasketByUserAndGroupedByProductType,
  getFittingTravelCards,
  getKolvoCardNumber,
  getVisiblePurchaseCost,
  hasStalloProductInBasket,
  hasUseForCardHolders,
  isBasketReadyToOrder,
} from '../../state/basketSelectors';
import { getIsFetchingQuotes, getQuotesForOtherProducts } from '../../state/selectors';
import { AcceptedTermsAndConditionsRow } from './AcceptedTermsAndConditionsRow';
import { CheckoutSummary } from './CheckoutSummary';
import { EmptyBasket } from './EmptyBasket';
import { KolvoCardRow } from './KolvoCardRow';
import { PassengerInfo } from './PassengerInfo';
import { PayButton } from './PayButton';
import { UpgradeClassRow } from './UpgradeClassRow';

type Props = {
  isFocused: boolean;
  onBackPressed: () => void;
  navigateToPassengerInfo: () => void;
  navigateToSelectKolvo: (cards: TravelerCard[]) => void;
  navigateToNewPaymentMethods: () => void;
  navigateToSavedPaymentMethods: () => void;
};

/** The basket, what can still be chosen for it, and the pay button. */
export function CheckoutContainer(props: Props) {
  // Kept here and not in the row, which is unmounted while something loads or has failed; the tick
  // would be lost with it.
  const [hasAccepted, setAccepted] = useState(false);
  // Given as a function, so React calls it once at mount and the setting stays the same for as
  // long as this screen lives.
  const [usesKolvo] = useState(isKolvoEnabled);
  const language = useAppSelector(getCurrentLanguage);

  const lines = useAppSelector(getFilteredBasketByUserAndGroupedByProductType);
  const voucherLines = useAppSelector(getFilteredTrivoVoucherBasketByUserAndGroupedByProductType);
  const removeUse = useVoucherRemoval(props.onBackPressed);
  const total = useAppSelector(getVisiblePurchaseCost);
  const isReady = useAppSelector(isBasketReadyToOrder);
  const isFetchingQuotes = useAppSelector(getIsFetchingQuotes);
  const quotesForOtherProducts = useAppSelector(getQuotesForOtherProducts);
  const classChange = useClassChange();
  // Depends on the total and the focus: a changed total is readied again, but only once this
  // screen has the focus.
  const payment = usePaymentInitialisation(total, props.isFocused);
  const selectedMethod = useAppSelector(getSelectedPaymentMethod);

  // The selector hook stands before `&&`. After it, the hook would be skipped whenever the setting
  // is off, and the order of hooks would change.
  const hasCarParkWithCard = useAppSelector(hasStalloProductInBasket) && usesKolvo;
  const needsCard = useAppSelector(hasUseForCardHolders) || hasCarParkWithCard;
  const cards = useAppSelector(getFittingTravelCards);
  // Cards that are still loading do not count as missing, or the notice would flash up for
  // somebody who has one.
  const hasNoCard = !useAppSelector(isLoadingTravelCards) && cards.length === 0;
  const cardNumber = useAppSelector(getKolvoCardNumber);

  const list = useRef<ScrollViewInstance>(null);
  const failure = useRef<ViewInstance>(null);
  // Given to the notice and to the card row, so that a lacking card leads to whichever of them is
  // there to help.
  const card = useRef<ViewInstance>(null);
  const terms = useRef<ViewInstance>(null);
  // Anew at each press.
  const [missed, setMissed] = useState<{ row: typeof terms }>();
  // Runs after the render that marks the row as missed, so its error text is already there when it
  // is led to. Each press sets a new object, so a second press on the same row leads there again.
  useEffect(() => {
    if (missed) leadTo(missed.row, list);
  }, [missed]);

  // Read before the early returns below, since a hook may not be skipped when the basket becomes
  // empty.
  const currency = useAppSelector(getCurrencyType);
  if (lines.length + voucherLines.length === 0) {
    // Whoever has emptied it knows, and is on the way out.
    if (!props.isFocused) return null;
    // New quotes may bring the items back.
    return isFetchingQuotes ? <Spinner /> : <EmptyBasket onBack={props.onBackPressed} />;
  }

  const toggleTerms = () => {
    triggerHaptic(HapticEvents.CHECK_CHECKBOX);
    setAccepted(!hasAccepted);
  };

  // Covers a running initialisation as well as a basket that cannot be ordered yet, for instance
  // while quotes are fetched.
  const isWaiting = payment.isLoading || !isReady;
  // With several fitting cards and none chosen this is true as well, not only without any card.
  const lacksCard = needsCard && !cardNumber;
  // The first obstacle wins. When both a card and the acceptance are missing, a press leads to the
  // card, and only the next one to the conditions. A failed payment comes first, because the other
  // two rows are not drawn then.
  const missing = payment.hasFailed ? failure : lacksCard ? card : terms;
  return (
    <>
      <ScrollView ref={list} bounces={false} {...clearOfFloatingButton()}>
        <CheckoutSummary
          basketItems={lines}
          quotesForOtherProducts={quotesForOtherProducts}
          travelerCard={needsCard ? cardNumber : undefined}
          trivoVoucherBasket={voucherLines}
          removeFromTheBasket={removeUse}
        />
        {isWaiting && (
          <View style={styles.waiting}>
            <Spinner />
          </View>
        )}
        {!isWaiting && payment.hasFailed && (
          <View ref={failure}>
            <ErrorScreen showRefetchButton onPress={payment.reload} />
          </View>
        )}
        {!isWaiting && !payment.hasFailed && (
          <>
            {needsCard && hasNoCard && (
              <View style={styles.notice}>
                <StalloNotice ref={card} {...cardIsNeeded(language)} />
              </View>
            )}
            {lines.length > 0 && !isSingleStalloBasket(lines) && (
              <PassengerInfo editPassengersName={props.navigateToPassengerInfo} />
            )}
            {needsCard && (
              <KolvoCardRow
                ref={card}
                cards={cards}
                cardNumber={cardNumber}
                isMissed={missed?.row === card && lacksCard}
                onChoose={() => props.navigateToSelectKolvo(cards)}
              />
            )}
            {classChange && <UpgradeClassRow {...classChange} />}
            <PaymentMethodRow
              {...selectedMethod}
              goToAllPaymentMethods={props.navigateToNewPaymentMethods}
              goToSavedPaymentMethods={props.navigateToSavedPaymentMethods}
            />
            <AcceptedTermsAndConditionsRow
              ref={terms}
              isMissed={missed?.row === terms && !hasAccepted}
              hasAcceptedTermsAndConditions={hasAccepted}
              onToggle={toggleTerms}
              language={language}
            />
          </>
        )}
      </ScrollView>
      <PayButton
        total={{ amount: total, currency }}
        disabled={isWaiting || !hasAccepted || lacksCard}
        onDisabledPress={isWaiting ? undefined : () => setMissed({ row: missing })}
      />
    </>
  );
}

/**
 * The fixed height gives the spinner its room inside the scrolling content.
 */
const styles = StyleSheet.create({ waiting: { height: 100 }, notice: { marginTop: spacing['spacing-04'] } });
