import { RefreshControl } from 'react-native';
import { useTheme } from '../theme/ThemeContext';
import type { PullToRefresh } from './pullToRefresh.types';

export const useRefreshControl: PullToRefresh['useRefreshControl'] = ({
  isRefreshing,
  isEnabled,
  onRefresh,
}) => {
  const { text_03 } = useTheme().colors;
  return (
    <RefreshControl refreshing={isRefreshing} enabled={isEnabled} onRefresh={onRefresh} tintColor={text_03} />
  );
};

export const RefreshButton: PullToRefresh['RefreshButton'] = () => null;
