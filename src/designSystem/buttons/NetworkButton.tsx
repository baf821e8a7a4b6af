import { useSelector } from 'react-redux';
import { translate } from '@/i18n/translate';
import { alert } from '@/platform/alert';
import { getNetworkState } from '@/store/app/selectors';
import { PlainButton, type PlainButtonProps } from './PlainButton';

const sayOffline = () => alert(translate('global.errors.connectionUnavailable'));

/** For what needs the network: without a connection a press says so and does nothing else. */
export function NetworkButton(props: PlainButtonProps) {
  // Until the phone has told, nothing speaks against trying.
  const isOffline = useSelector(getNetworkState)?.isConnected === false;
  return <PlainButton {...props} onPress={isOffline ? sayOffline : props.onPress} />;
}
