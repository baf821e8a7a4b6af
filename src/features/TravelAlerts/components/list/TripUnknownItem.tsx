/*
 * Draws the row of a favourite for which the store has no trip. While the trip is loading it shows
 * a placeholder, and otherwise the days of the subscription. The delete section is there in both
 * cases, so that a favourite can be removed even if its trip does not come.
 */
import { StyleSheet, View } from 'react-native';
import { SlideDownPanelDeleteSection, spacing, useTheme } from '@/designSystem';
import { TripItemPlaceHolder } from '@/features/RoutePlanner/components/tripRow/TripItemPlaceHolder';
import { translate } from '@/i18n/translate';
import type { TravelAlertSubscription } from '../../records';
import { askToRemove } from '../askToRemove';
import { SubscriptionDays } from '../SubscriptionDays';

type Props = {
  subscription: TravelAlertSubscription;
  isLoading: boolean;
  onDelete: (subscriptionId: string) => void;
};

/** A favourite whose trip the planner has not told yet. Its two ends stand above it. */
export function TripUnknownItem({ subscription, isLoading, onDelete }: Props) {
  const { cell_background_ui_01, cell_separator_01 } = useTheme().colors;
  // This trip is the one kept in the subscription itself. Its metadata gives the destination's
  // name for the question that comes before onDelete.
  const { id, trip } = subscription;
  return (
    <View
      style={[styles.item, { backgroundColor: cell_background_ui_01, borderBottomColor: cell_separator_01 }]}
      testID="travelAlerts.item"
    >
      {isLoading ? (
        <TripItemPlaceHolder />
      ) : (
        <View style={styles.days}>
          <SubscriptionDays subscription={subscription} />
        </View>
      )}
      <SlideDownPanelDeleteSection
        deleteText={translate('settings.removeApply')}
        onDeletePress={() => askToRemove(trip.metadata.destination.name, () => onDelete(id))}
      />
    </View>
  );
}

/**
 * The colours are missing here because they depend on the theme; they are added while drawing.
 */
const styles = StyleSheet.create({
  item: { borderBottomWidth: 1 },
  days: { paddingTop: spacing['spacing-03'], paddingHorizontal: spacing['spacing-05'] },
});
