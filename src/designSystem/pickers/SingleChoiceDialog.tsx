import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { translate } from '@/i18n/translate';
import { namedInBrowser } from '@/services/accessibility';
import { RadioButtonIcon } from '../icons/RadioButtonIcon';
import { onKeys } from '../inputs/onKeys';
import { Overlay } from '../panels/Overlay';
import { spacing } from '../theme/spacing';
import { useTheme } from '../theme/ThemeContext';
import { fonts } from '../typography/fonts';
import { H15, H17 } from '../typography/text';
import type { PlatformSinglePickerProps } from './singlePickerProps';

/** Asks for one item of a short list. What was marked stays so when the dialog is left and shown again. */
export function SingleChoiceDialog<Value>({
  title,
  items,
  visible,
  selectedItem,
  onSelect,
  onCancel,
  colorAccent,
}: PlatformSinglePickerProps<Value>) {
  const { text_01, primary_01, elevated_01 } = useTheme().colors;
  const accent = colorAccent ?? primary_01;
  const [marked, setMarked] = useState(selectedItem?.value);
  const chosen = items.find(({ value }) => value === marked);
  const cancel = () => onCancel?.();

  return (
    <Overlay isOpen={visible} placement="center" title={title} onPressOutside={cancel} onBack={cancel}>
      <View style={[styles.card, { backgroundColor: elevated_01 }]}>
        <H17 style={styles.title} fontFamily={fonts.medium} color={text_01} accessibilityRole="header">
          {title}
        </H17>
        <ScrollView style={styles.list} {...namedInBrowser('radiogroup', title)}>
          {items.map(({ label, value }) => {
            const mark = () => setMarked(value);
            const isMarked = value === marked;
            return (
              <Pressable
                key={label}
                style={styles.item}
                onPress={mark}
                {...onKeys({ ' ': mark })}
                accessibilityRole="radio"
                accessibilityLabel={label}
                aria-checked={isMarked}
              >
                <RadioButtonIcon circleIcon isChecked={isMarked} color={accent} />
                <H15 style={styles.label} fontFamily={fonts.book} color={text_01}>
                  {label}
                </H15>
              </Pressable>
            );
          })}
        </ScrollView>
        <View style={styles.buttons}>
          <DialogButton
            text={translate('global.buttons.cancel').toUpperCase()}
            color={accent}
            onPress={cancel}
          />
          <DialogButton
            text={translate('global.buttons.ok').toUpperCase()}
            color={accent}
            onPress={() => (chosen ? onSelect(chosen.value) : cancel())}
          />
        </View>
      </View>
    </Overlay>
  );
}

const DialogButton = ({ text, color, onPress }: { text: string; color: string; onPress: () => void }) => (
  <Pressable style={styles.button} onPress={onPress} accessibilityRole="button">
    <H15 fontFamily={fonts.medium} color={color}>
      {text}
    </H15>
  </Pressable>
);

const styles = StyleSheet.create({
  card: { width: 320, maxWidth: '100%', flexShrink: 1, borderRadius: 8, paddingTop: spacing['spacing-05'] },
  title: { paddingHorizontal: spacing['spacing-06'], paddingBottom: spacing['spacing-03'] },
  list: { flexGrow: 0 },
  item: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing['spacing-05'],
    paddingHorizontal: spacing['spacing-06'],
  },
  label: { flexShrink: 1 },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', padding: spacing['spacing-03'] },
  button: {
    minWidth: 64,
    minHeight: 44,
    paddingHorizontal: 12,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
