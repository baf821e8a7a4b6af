import { StyleSheet, View } from 'react-native';
import { fontScale, isAndroid } from '@/platform/device';
import { isScreenReaderEnabled } from '@/store/app/selectors';
import { useAppSelector } from '@/store/hooks';
import { spacing } from '../theme/spacing';
import { useTheme } from '../theme/ThemeContext';
import { Text } from '../typography/text';
import { type TextSize, textSizes } from '../typography/textSizes';
import { Switch } from './Switch';
import { SwitchViewAccessibilityWrapper } from './SwitchViewAccessibilityWrapper';

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'flex-end',
    columnGap: spacing['spacing-05'],
    rowGap: spacing['spacing-03'],
    minHeight: 44,
    paddingVertical: spacing['spacing-04'],
  },
  text: { flexGrow: 1, flexShrink: 1 },
});

/** Room for a long word. Where large letters leave less, the switch goes below the question. */
const NARROWEST_TEXT = 130;

type SwitchRowProps = {
  text: string;
  isOn: boolean;
  onChange: (isOn: boolean) => void;
  hint?: string;
  maxFontSizeMultiplier?: number;
  textSize?: TextSize;
  accessibilityRole?: 'switch' | 'checkbox';
};

/** A question and the switch that answers it, for screen readers a single switch. */
export function SwitchRow({
  text,
  isOn,
  onChange,
  hint = '',
  maxFontSizeMultiplier,
  textSize = 'H14',
  accessibilityRole,
}: SwitchRowProps) {
  const { text_01 } = useTheme().colors;
  // On Android a row that is pressed as a whole would take touches that are meant for scrolling.
  const isOneElement = useAppSelector(isScreenReaderEnabled) || !isAndroid;

  return (
    <SwitchViewAccessibilityWrapper
      isToggled={isOn}
      onPress={() => onChange(!isOn)}
      accessible={isOneElement}
      disabled={!isOneElement}
      accessibilityRole={accessibilityRole}
      accessibilityLabel={text}
      accessibilityHint={hint}
    >
      <View style={styles.row}>
        <Text
          style={[styles.text, textSizes[textSize], { flexBasis: NARROWEST_TEXT * fontScale() }]}
          color={text_01}
          maxFontSizeMultiplier={maxFontSizeMultiplier}
        >
          {text}
        </Text>
        <Switch
          value={isOn}
          onValueChange={onChange}
          accessibilityLabel={text}
          importantForAccessibility={isOneElement ? 'no-hide-descendants' : 'yes'}
          accessibilityElementsHidden={isOneElement}
        />
      </View>
    </SwitchViewAccessibilityWrapper>
  );
}
