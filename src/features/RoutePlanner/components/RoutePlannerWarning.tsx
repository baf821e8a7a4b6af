import { View } from 'react-native';
import { Alert, Button } from '@/designSystem';

type Props = { errorMessage: string; showButton?: boolean; buttonText: string; onPress: () => void };

/** Says why there are no trips, and offers what may help. */
export const RoutePlannerWarning = ({ errorMessage, showButton, buttonText, onPress }: Props) => (
  <View>
    <Alert type="danger" text={errorMessage} />
    {showButton && <Button type="primary" text={buttonText} onPress={onPress} doesNetworkRequest />}
  </View>
);
