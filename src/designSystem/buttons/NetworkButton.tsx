import { translate } from '@/i18n/translate';
import { getNetworkState } from '@/store/app/selectors';
import { useAppSelector } from '@/store/hooks';
import { alert } from '../overlays/alert';
import { PlainButton, type PlainButtonProps } from './PlainButton';

const sayOffline = () => alert(translate('global.errors.connectionUnavailable'));

/** For what needs the network: without a connection a press says so and does nothing else. */
export function NetworkButton(props: PlainButtonProps) {
  // Until the phone has told, nothing speaks against trying.
  const isOffline = useAppSelector(getNetworkState)?.isConnected === false;
  return <PlainButton {...props} onPress={isOffline ? sayOffline : props.onPress} />;
}
