import { type ColorValue, Pressable, StyleSheet } from 'react-native';
import { translate } from '@/i18n/translate';
import { Icon } from '../icons/Icon';
import { IconKeys } from '../icons/IconKeys';
import { useTheme } from '../theme/ThemeContext';
import { TouchArea } from './TouchArea';

export function ClearButton({ outlineColor, onPress }: { outlineColor: ColorValue; onPress: () => void }) {
  const { text_01 } = useTheme().colors;
  return (
    <Pressable
      style={[styles.button, { borderColor: outlineColor }]}
      onPress={onPress}
      accessible
      accessibilityRole="button"
      accessibilityLabel={translate('global.buttons.clear')}
      accessibilityHint=""
    >
      <TouchArea reach={14} />
      <Icon name={IconKeys.DELETE} color={text_01} flat />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: {
    width: 16,
    height: 16,
    marginHorizontal: 4,
    borderWidth: 1,
    borderRadius: 10,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
