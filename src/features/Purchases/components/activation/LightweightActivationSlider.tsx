import dayjs from 'dayjs';
import localizedFormat from 'dayjs/plugin/localizedFormat';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button, ErrorScreen, fonts, H15, spacing, useTheme } from '@/designSystem';
import { BottomPanel } from '@/designSystem/panels/BottomPanel';
import { DateRow } from '@/features/BuyTicket/components/DateRow';
import type { Receivable } from '@/features/Sales/records/orders';
import { translate } from '@/i18n/translate';
import { getCurrentLanguage } from '@/store/app/selectors';
import { useAppSelector } from '@/store/hooks';
import { toDateString } from '@/utils/dates/format';
import { useActivation, useCurrentPass } from '../../hooks/useActivation';
import { useTravelDate } from '../../hooks/useTravelDate';
import { getTicketsOfDay } from '../../rules/activation';
import { getActivationDateRange } from '../../rules/cell/activationDates';
import { activationsLeftFilter } from '../../rules/filters';
import { isActivating } from '../../state/purchases/selectors';

dayjs.extend(localizedFormat);

const hasActivationsLeft = activationsLeftFilter();

type Outcomes = { onSuccess?: (ticketId?: string) => void; onError?: () => void };

type DayProps = Outcomes & { item: Receivable; onClose: () => void };

/** Journey and traveller are the pass's own. */
function DayActivation({ item, onClose, onSuccess, onError }: DayProps) {
  const pass = useCurrentPass(item);
  const language = useAppSelector(getCurrentLanguage);
  const isRunning = useAppSelector(isActivating);
  const { min, max } = getActivationDateRange(pass);
  const [date, setDate] = useTravelDate(min);
  const [failure, setFailure] = useState<string>();

  // The new ticket is there before the panel has gone, and is nothing to warn of.
  const [isDone, setDone] = useState(false);
  const chosen = {
    // As it was when the panel opened: what has come since is behind it.
    pass: item,
    tripsOnPass: [pass.traveler ?? {}],
    departureLocation: pass.departure,
    destinationLocation: pass.destination,
    departureDate: date,
  };
  const activate = useActivation(chosen, {
    onSuccess: (ticketId) => {
      setDone(true);
      onSuccess?.(ticketId);
    },
    onError: (message) => {
      // That a day of the zone subscription was refused is told on a screen of its own.
      if (item.isTrivo && !message) onClose();
      else setFailure(message ?? translate('purchases.passActivation.unsuccessfulActivation'));
      onError?.();
    },
  });
  const isUsed = !isRunning && !isDone && getTicketsOfDay(pass, toDateString(date)).length > 0;
  const problem = isUsed ? translate('purchases.trivo.dayTripActivation.dayActivatedError') : failure;

  return (
    <View style={styles.body}>
      <H15 fontFamily={fonts.book} color={useTheme().colors.text_01} style={styles.question}>
        {translate('purchases.trivo.dayTripActivation.subtitle')}
      </H15>
      <DateRow
        title={translate('tickets.departureDateTitle')}
        field={{ date, minDate: min, maxDate: max }}
        language={language}
        pattern="ll"
        onChange={(picked) => {
          setFailure(undefined);
          setDate(picked);
        }}
      />
      {problem && <ErrorScreen message={problem} style={styles.problem} />}
      <Button
        type="primary"
        text={translate(isRunning ? 'global.isLoading' : 'purchases.trivo.dayTripActivation.activateButton')}
        doesNetworkRequest
        disabled={isRunning || isDone || isUsed || !hasActivationsLeft(pass)}
        onPress={() => {
          setFailure(undefined);
          activate();
        }}
        style={styles.activate}
      />
    </View>
  );
}

type Props = Outcomes & {
  isActive: boolean;
  item?: Receivable;
  /** Asks the owner to clear `isActive`. */
  onClose: () => void;
};

/**
 * Activates one day on a pass that is for one journey and one traveller, or of a zone subscription. After a failure
 * it stays open for the pass alone.
 */
export function LightweightActivationSlider({ isActive, item, onClose, ...outcomes }: Props) {
  // The owner may clear the item with the flag, while the panel is still on its way out.
  const [shown, setShown] = useState(item);
  if (item && item !== shown) setShown(item);
  return (
    <BottomPanel
      isVisible={isActive}
      headerText={translate(`purchases.trivo.dayTripActivation.title${shown?.isTrivo ? 'TrivoI' : ''}`)}
      onClose={onClose}
    >
      {shown && <DayActivation key={shown.id} item={shown} onClose={onClose} {...outcomes} />}
    </BottomPanel>
  );
}

const styles = StyleSheet.create({
  body: { gap: spacing['spacing-04'] },
  question: { marginHorizontal: spacing['spacing-05'] },
  problem: { margin: 0, marginHorizontal: spacing['spacing-05'] },
  activate: { marginBottom: 0, marginHorizontal: spacing['spacing-05'] },
});
