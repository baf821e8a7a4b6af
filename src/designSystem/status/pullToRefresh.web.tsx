import { ActivityIndicator, Pressable, StyleSheet } from 'react-native';
import { translate } from '@/i18n/translate';
import { TintedImage } from '../icons/TintedImage';
import { useTheme } from '../theme/ThemeContext';
import type { PullToRefresh } from './pullToRefresh.types';

export const useRefreshControl: PullToRefresh['useRefreshControl'] = () => undefined;

export const RefreshButton: PullToRefresh['RefreshButton'] = ({ isRefreshing, onRefresh }) => {
  const color = useTheme().colors.operation_text_01;
  return (
    <Pressable
      style={styles.button}
      onPress={onRefresh}
      role="button"
      aria-label={translate('stationsSearch.refresh')}
      aria-busy={isRefreshing}
    >
      {isRefreshing ? (
        <ActivityIndicator size={20} color={color} aria-hidden />
      ) : (
        <TintedImage source={require('@/assets/icons/reload.png')} size={22} color={color} />
      )}
    </Pressable>
  );
};

const styles = StyleSheet.create({
  button: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
});
