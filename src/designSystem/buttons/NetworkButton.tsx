import type { ComponentType } from 'react';
import { translate } from '@/i18n/translate';
import { getNetworkState } from '@/store/app/selectors';
import { useAppSelector } from '@/store/hooks';
import { alert } from '../overlays/alert';
import { PlainButton } from './PlainButton';

const sayOffline = () => alert(translate('global.errors.connectionUnavailable'));

/** For what needs the network: without a connection a press says so and does nothing else. */
const withNetworkCheck =
  <Props extends { onPress?: unknown }>(Control: ComponentType<Props>) =>
  (props: Props) => {
    // Until the phone has told, nothing speaks against trying.
    const isOffline = useAppSelector(getNetworkState)?.isConnected === false;
    return <Control {...props} onPress={isOffline ? sayOffline : props.onPress} />;
  };

export const NetworkButton = withNetworkCheck(PlainButton);
