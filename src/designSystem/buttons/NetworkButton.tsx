import type { ComponentType } from 'react';
import { translate } from '@/i18n/translate';
import { getNetworkState } from '@/store/app/selectors';
import { useAppSelector } from '@/store/hooks';
import { alert } from '../overlays/alert';
import { PlainButton } from './PlainButton';

const sayOffline = () => alert(translate('global.errors.connectionUnavailable'));

/** For what needs the network: without a connection it says so and does nothing else. */
export function useWhenOnline<Deed>(deed: Deed) {
  // Until the phone has told, nothing speaks against trying.
  return useAppSelector(getNetworkState)?.isConnected === false ? sayOffline : deed;
}

const withNetworkCheck =
  <Props extends { onPress?: unknown }>(Control: ComponentType<Props>) =>
  (props: Props) => <Control {...props} onPress={useWhenOnline(props.onPress)} />;

export const NetworkButton = withNetworkCheck(PlainButton);
