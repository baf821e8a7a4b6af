import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { type LateScript, lateScript } from '@/app/late/fetchScript';
import { OrvelLoader } from '@/designSystem/status/OrvelLoader';
import { useTheme } from '@/designSystem/theme/ThemeContext';
import { translate } from '@/i18n/translate';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { useObservable } from '@/platform/observable';

type LateScreenName = Exclude<keyof LateScript, 'featuresSaga'>;

function Waiting() {
  const { colors } = useTheme();
  return (
    <View
      style={[styles.screen, { backgroundColor: colors.ui_02 }]}
      accessible
      role="progressbar"
      aria-label={translate('global.isLoading')}
    >
      <OrvelLoader color={colors.interactive_02} />
    </View>
  );
}

function LateScreen({ name, navigation }: ScreenProps & { name: LateScreenName }) {
  const Screen = useObservable(lateScript)?.[name] as ComponentType<ScreenProps> | undefined;
  return Screen ? <Screen navigation={navigation} /> : <Waiting />;
}

/** A screen of the late script; the loader stands in for it until that is there. */
export const late = <Name extends LateScreenName>(name: Name) =>
  ((props: ScreenProps) => <LateScreen {...props} name={name} />) as LateScript[Name];

const styles = StyleSheet.create({ screen: { flex: 1, alignItems: 'center', justifyContent: 'center' } });
