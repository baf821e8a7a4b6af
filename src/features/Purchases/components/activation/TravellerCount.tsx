import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { AlertCallout, fonts, H15, Stepper, spacing, useTheme } from '@/designSystem';
import type { Receivable } from '@/features/Sales/records/orders';
import { translate, withColon } from '@/i18n/translate';
import { screenReader } from '@/platform/screenReader';
import { getMostTravellers } from '../../rules/activation';
import { getBoughtProduct } from '../../rules/product';

type Props = { pass: Receivable; count: number; onAdd: () => void; onRemove: () => void };

/** How many travel. A press beyond what the pass has left says why nothing happens. */
export function TravellerCount({ pass, count, onAdd, onRemove }: Props) {
  const { text_01, cell_background_ui_01 } = useTheme().colors;
  const [isAtLimit, setAtLimit] = useState(false);
  const changeWith = (change: () => void) => () => {
    setAtLimit(false);
    change();
  };
  const title = withColon(translate('purchases.passActivation.amountOfPassengers'));
  const limit = `${translate('purchases.activateTripLimitAlert')} ${getBoughtProduct(pass)?.name ?? ''}`;
  const spokenStep = (step: 'Increment' | 'Decrement') => ({
    accessibilityLabel: translate(`purchases.accessibility.ticketCounter${step}`),
    accessibilityHint: `${title} ${count}`,
  });

  return (
    <View>
      <View style={[styles.row, { backgroundColor: cell_background_ui_01 }]}>
        <H15 fontFamily={fonts.book} color={text_01} style={styles.title}>
          {title}
        </H15>
        <Stepper
          value={count}
          minValue={1}
          maxValue={getMostTravellers(pass)}
          onIncrement={changeWith(onAdd)}
          onDecrement={changeWith(onRemove)}
          onIncrementDisabledPressed={() => {
            setAtLimit(true);
            screenReader.announce(limit);
          }}
          a11y={{ increment: spokenStep('Increment'), decrement: spokenStep('Decrement') }}
        />
      </View>
      {isAtLimit && <AlertCallout errorMessage={limit} onDismiss={() => setAtLimit(false)} />}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: spacing['spacing-05'],
  },
  title: { flex: 1 },
});
