import { ActivityIndicator, StyleSheet } from 'react-native';
import { translate } from '@/i18n/translate';
import { useObservable } from '@/platform/observable';
import { isSaidByLabel } from '@/services/accessibility';
import { colorMap } from '../../theme/colors';
import { spacing } from '../../theme/spacing';
import { H17 } from '../../typography/text';
import { Cover } from './Cover';
import { runningWork } from './runningWork';

export function LoadingHost() {
  const { count, text } = useObservable(runningWork);
  if (count === 0) return null;
  return (
    <Cover label={text || translate('global.isLoading')}>
      <ActivityIndicator size="large" color={colorMap.white} {...isSaidByLabel} />
      {text ? (
        <H17 color={colorMap.white} style={styles.text}>
          {text}
        </H17>
      ) : null}
    </Cover>
  );
}

const styles = StyleSheet.create({
  text: { marginTop: spacing['spacing-05'], textAlign: 'center' },
});
