import { Links } from '@/features/MyOrvel/effects/links/website';
import { getCurrentLanguage } from '@/store/app/selectors';
import { useAppSelector } from '@/store/hooks';
import type { OfferMessage } from '../rules/offerState';

/** The pages on which the operator explains what keeps an offer from being used. */
export function useMessagePages(): Record<NonNullable<OfferMessage['typeOfMessage']>, () => void> {
  const language = useAppSelector(getCurrentLanguage);
  return {
    VALIDITY: () => Links.openTrivoLink(language),
    KOLVO: () => Links.openKolvoLink(language),
  };
}
