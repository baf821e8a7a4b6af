import { ScrollView, StyleSheet, View } from 'react-native';
import {
  Alert,
  Button,
  CheckBoxSelection,
  H20,
  spacing,
  useRefreshControl,
  useTheme,
  withOfflineScreen,
} from '@/designSystem';
import type { OrvelError } from '@/errors/OrvelError';
import { translate } from '@/i18n/translate';
import { useReasonAnnouncement } from '@/services/accessibility';
import type { RouteTripOptions } from '../records';
import { foundNothing, getErrorText, mayPass } from '../rules/searchFailure';
import { getUIRouteOptions } from '../rules/travelOptions';
import { RoutePlannerWarning } from './RoutePlannerWarning';

type Options = { routeTripOptions: RouteTripOptions; openOptionsModal: () => void };

function OptionsSummary({ routeTripOptions, openOptionsModal }: Options) {
  const { text_01 } = useTheme().colors;
  const { items } = getUIRouteOptions().transportOptions;
  const chosen = items.flatMap(({ key }, position) =>
    routeTripOptions.transportOptions.includes(key) ? position : [],
  );
  return (
    <View style={styles.summary}>
      <View>
        <H20 color={text_01} accessibilityRole="header">
          {translate('routeplanner.errors.summaryFilterTitle')}
        </H20>
        <CheckBoxSelection
          items={items.map(({ value }) => value)}
          selectedIndexes={chosen}
          onSelect={() => {}}
          disabled
        />
      </View>
      <Button type="secondary" text={translate('routeplanner.changeOptions')} onPress={openOptionsModal} />
    </View>
  );
}

type Props = Options & { error: OrvelError; showOptions: boolean; onRefresh: () => void };

/** In place of the list: what went wrong, and the way on. */
export function RoutePlannerErrorView({ error, showOptions, onRefresh, ...options }: Props) {
  // A new search takes this view away, so it never shows the mark itself.
  const refreshControl = useRefreshControl({ isRefreshing: false, onRefresh });
  const reason = getErrorText(error);
  useReasonAnnouncement(reason);
  return (
    <ScrollView refreshControl={refreshControl} contentContainerStyle={styles.content}>
      {foundNothing(error) ? (
        <RoutePlannerWarning
          errorMessage={reason}
          showButton={!showOptions}
          buttonText={translate('routeplanner.errors.noDataTripButton')}
          onPress={options.openOptionsModal}
        />
      ) : (
        <Alert type="danger" text={reason} />
      )}
      {mayPass(error) && (
        <Button type="primary" text={translate('global.offline.retry')} onPress={onRefresh} />
      )}
      {showOptions && <OptionsSummary {...options} />}
    </ScrollView>
  );
}

export const OfflineWrappedRoutePlannerErrorView = withOfflineScreen(RoutePlannerErrorView);

const styles = StyleSheet.create({
  content: { flexGrow: 1, padding: spacing['spacing-05'] },
  summary: { marginTop: spacing['spacing-05'], gap: spacing['spacing-05'] },
});
