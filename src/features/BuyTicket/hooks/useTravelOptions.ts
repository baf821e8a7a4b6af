/*
 * Holds drafts of the class, the itinerary and the two dates, next to the stored values they
 * started from. The form edits only the drafts. On submit they are compared with the store and
 * sent as one action, at once or after the traveller has agreed, and the caller's callback runs
 * only after that dispatch.
 */
import { useMemo, useState } from 'react';
import { translate } from '@/i18n/translate';
import { useAppSelector, useAppStore } from '@/store/hooks';
import { askBeforeChanging } from '../effects/purchaseWarning';
import { changedDates, getCalendarConfigurationForQuotes } from '../rules/travelDates';
import { setTicketPreferences } from '../state/actions';
import { getNumberOfBasketItems } from '../state/basketSelectors';
import { getDate, getItinerary, getReturnDate, getTicketsClass } from '../state/selectors';

/** A value to edit, which starts anew whenever the stored one changes. */
function useDraft<Value>(stored: Value) {
  // The draft remembers which stored value it was made from. When that differs, it is reset during
  // the render itself, so React renders again at once and the old draft is never shown.
  const [draft, setDraft] = useState({ of: stored, value: stored });
  if (draft.of !== stored) setDraft({ of: stored, value: stored });
  return [draft.value, (value: Value) => setDraft({ of: stored, value })] as const;
}

/** The travel options while they are edited. Nothing counts until they are submitted. */
export function useTravelOptions() {
  const { dispatch, getState } = useAppStore();
  const storedClass = useAppSelector(getTicketsClass);
  const storedItinerary = useAppSelector(getItinerary);
  const travelDate = useAppSelector(getDate);
  const returnDate = useAppSelector(getReturnDate);
  // The memo is needed for more than speed: useDraft compares by identity, and a configuration
  // built anew on each render would reset the draft each time, without end.
  const [travelField, returnField] = useMemo(
    () =>
      [
        getCalendarConfigurationForQuotes('TRAVELDATE', travelDate, returnDate),
        getCalendarConfigurationForQuotes('RETURNDATE', travelDate, returnDate),
      ] as const,
    [travelDate, returnDate],
  );

  const [travelClass, setTravelClass] = useDraft(storedClass);
  const [itinerary, setItinerary] = useDraft(storedItinerary);
  const [travelDateMeta, setTravelDateMeta] = useDraft(travelField);
  const [returnDateMeta, setReturnDateMeta] = useDraft(returnField);

  /** Asks first when the change would touch what is in the basket. */
  const submit = (onApplied?: () => void) => {
    const dates = changedDates(
      { travelDate, returnDate },
      { travelDate: travelDateMeta.date, returnDate: returnDateMeta.date },
      itinerary,
    );
    const apply = () => {
      dispatch(setTicketPreferences({ travelClass, itinerary, ...dates }));
      onApplied?.();
    };
    const hasChanged =
      travelClass !== storedClass || itinerary !== storedItinerary || Object.keys(dates).length > 0;
    // With no changes it still dispatches and calls onApplied, so the caller can move on. The
    // basket is counted at the moment of submitting, not at the last render.
    if (!hasChanged || getNumberOfBasketItems(getState()) === 0) return apply();
    askBeforeChanging(translate('tickets.filterBasket'), translate('tickets.selectedPreferenceClass'), apply);
  };

  return {
    form: {
      travelClass,
      setTravelClass,
      itinerary,
      setItinerary,
      travelDateMeta,
      setTravelDateMeta,
      returnDateMeta,
      setReturnDateMeta,
    },
    submit,
  };
}
