import { StyleSheet, View } from 'react-native';
import { Switch } from '@/designSystem/selection/Switch';
import { SwitchViewAccessibilityWrapper } from '@/designSystem/selection/SwitchViewAccessibilityWrapper';
import { isSwitchRowOneElement } from '@/designSystem/selection/switchRow';
import { spacing } from '@/designSystem/theme/spacing';
import { useTheme } from '@/designSystem/theme/ThemeContext';
import { H14 } from '@/designSystem/typography/text';
import { fontScale } from '@/platform/device';
import { isScreenReaderEnabled } from '@/store/app/selectors';
import { useAppSelector } from '@/store/hooks';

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

type PermissionRowProps = { text: string; isOn: boolean; onChange: (isOn: boolean) => void };

/** A question and the switch that answers it, for screen readers a single switch. */
export function PermissionRow({ text, isOn, onChange }: PermissionRowProps) {
  const { text_01 } = useTheme().colors;
  const isOneElement = isSwitchRowOneElement(useAppSelector(isScreenReaderEnabled));

  return (
    <SwitchViewAccessibilityWrapper
      isToggled={isOn}
      onPress={() => onChange(!isOn)}
      accessible={isOneElement}
      disabled={!isOneElement}
      accessibilityLabel={text}
      accessibilityHint=""
    >
      <View style={styles.row}>
        <H14 style={[styles.text, { flexBasis: NARROWEST_TEXT * fontScale() }]} color={text_01}>
          {text}
        </H14>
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
