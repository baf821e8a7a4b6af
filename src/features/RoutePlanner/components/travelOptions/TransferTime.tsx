import { useState } from 'react';
import { type AccessibilityActionEvent, StyleSheet, View } from 'react-native';
import { fonts, H13, H15, spacing, useTheme } from '@/designSystem';
import { adjustable } from '@/designSystem/selection/adjustable';
import { partOfOne } from '@/designSystem/selection/readAsOne';
import { Slider } from '@/designSystem/selection/Slider';
import { translate } from '@/i18n/translate';
import { say } from '../../rules/spoken/words';

const mostMinutes = 60;

/** A screen reader's own swipes up and down are called increment and decrement. */
const steps: Record<string, number> = { addOne: 1, increment: 1, removeOne: -1, decrement: -1 };

/** The extra minutes for each change. While the slider moves only this part is drawn again. */
export function TransferTime({
  minutes,
  onChange,
}: {
  minutes: number;
  onChange: (minutes: number) => void;
}) {
  const { colors } = useTheme();
  const [sliding, setSliding] = useState<number>();
  const shown = sliding ?? minutes;
  const [upTo, unit] = [translate('routeplanner.optionsModal.upTo'), translate('global.minutes.long')];
  const spoken = {
    label: translate('routeplanner.optionsModal.additionalMinTitle'),
    text: `${upTo} ${shown} ${unit}`,
  };

  const choose = (chosen: number) => {
    setSliding(undefined);
    onChange(Math.min(Math.max(chosen, 0), mostMinutes));
  };

  const asOneControl = adjustable({
    accessibilityLabel: spoken.label,
    accessibilityValue: { text: spoken.text },
    accessibilityActions: [
      { name: 'addOne', label: say('slider.increment') },
      { name: 'removeOne', label: say('slider.decrement') },
      { name: 'increment' },
      { name: 'decrement' },
    ],
    onAccessibilityAction: ({ nativeEvent }: AccessibilityActionEvent) =>
      choose(shown + (steps[nativeEvent.actionName] ?? 0)),
  });

  const end = (value: number) => (
    <H13 fontFamily={fonts.book} color={colors.text_02} maxFontSizeMultiplier={1.5}>
      {`${value} ${translate('global.minutes.short')}`}
    </H13>
  );

  return (
    <View {...asOneControl} style={[styles.box, { backgroundColor: colors.cell_background_ui_01 }]}>
      <H15 fontFamily={fonts.book} color={colors.text_01}>
        {`${upTo} `}
        <H15 fontFamily={fonts.bold} color={colors.primary_01}>
          {shown}
        </H15>
        {` ${unit}`}
      </H15>
      <View style={styles.scale} {...partOfOne}>
        {end(0)}
        <Slider
          value={minutes}
          maximum={mostMinutes}
          spoken={spoken}
          onSlide={setSliding}
          onChange={choose}
        />
        {end(mostMinutes)}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { paddingHorizontal: spacing['spacing-05'], paddingTop: spacing['spacing-04'] },
  scale: { flexDirection: 'row', alignItems: 'center', gap: spacing['spacing-03'] },
});
