import { StyleSheet, View } from 'react-native';
import { Button, ErrorScreen, spacing } from '@/designSystem';
import { translate } from '@/i18n/translate';

type Props = { message?: string; showRefetchButton?: boolean; onPress?: () => void };

/** Stands where a list would. Its reload says so when there is no connection to try. */
export const TicketsErrorView = ({ message, showRefetchButton, onPress }: Props) => (
  <View>
    <ErrorScreen message={message} />
    {showRefetchButton && (
      <Button
        type="primary"
        text={translate('tickets.reload')}
        onPress={onPress}
        doesNetworkRequest
        style={styles.reload}
      />
    )}
  </View>
);

const styles = StyleSheet.create({ reload: { marginHorizontal: spacing['spacing-06'] } });
