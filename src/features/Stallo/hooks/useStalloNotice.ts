import { useState } from 'react';
import { alert } from '@/designSystem/overlays/alert';
import { Links } from '@/features/MyOrvel/effects/links/website';
import { login } from '@/features/MyOrvel/state/profile/actions';
import {
  getTravelCardsStatus,
  isAuthenticated,
  isLoadingTravelCards,
} from '@/features/MyOrvel/state/profile/selectors';
import type { LanguageCode } from '@/i18n/languages';
import { translate } from '@/i18n/translate';
import { getCurrentLanguage } from '@/store/app/selectors';
import { useAppDispatch, useAppSelector } from '@/store/hooks';
import type { StalloNoticeProps } from '../components/StalloNotice';

const offerLogin = (onPress: () => void) =>
  alert(
    translate('purchases.signInRequired.signInAlertTitle'),
    translate('purchases.signInRequired.signInAlertDescription'),
    [
      { text: translate('purchases.signInRequired.signIn'), onPress },
      { text: translate('global.buttons.cancel'), style: 'cancel' },
    ],
    { cancelable: true },
  );

export const cardIsNeeded = (language: LanguageCode): StalloNoticeProps => ({
  description: translate('purchases.kolvo.kolvoRequired.quote'),
  subDescription: translate('purchases.kolvo.kolvoRequired.help'),
  onPress: () => Links.openKolvoLink(language),
});

/** What the traveller needs for a car park's ticket, or how it will reach them. Nothing while that is not known yet. */
export function useStalloNotice(usesKolvo: boolean): StalloNoticeProps | null {
  const dispatch = useAppDispatch();
  const language = useAppSelector(getCurrentLanguage);
  const isSignedIn = useAppSelector(isAuthenticated);
  const hasCard = useAppSelector(getTravelCardsStatus);
  const isLoading = useAppSelector(isLoadingTravelCards);
  // Asked for again, as after each start, the cards are still what they were.
  const [areKnown, setKnown] = useState(false);
  if (!isLoading && areKnown !== isSignedIn) setKnown(isSignedIn);

  if (!isSignedIn) {
    return {
      description: translate('purchases.signInRequired.signInNotification'),
      subDescription: translate('purchases.signInRequired.quote'),
      onPress: () => offerLogin(() => dispatch(login())),
    };
  }
  if (!usesKolvo) return { description: translate('purchases.qrCode.description') };
  if (hasCard) return { description: translate('purchases.kolvo.kolvoPresent.quote') };
  return areKnown ? cardIsNeeded(language) : null;
}
