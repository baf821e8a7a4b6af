import { Pressable, StyleSheet, TextInput, View } from 'react-native';
import { isIos } from '@/platform/device';
import { Overlay } from '../panels/Overlay';
import type { Theme } from '../theme/types';
import { type Themed, withTheme } from '../theme/withTheme';
import { fonts } from '../typography/fonts';
import { H15, H17 } from '../typography/text';
import { drawnTextStyle } from '../typography/textStyle';
import { fieldStyle } from './fieldStyle';
import { useKeyboardShown } from './useKeyboard';

export type DialogInputProps = {
  isVisible: boolean;
  title: string;
  value: string;
  onChangeText: (text: string) => void;
  placeholder?: string;
  btnCancelText: string;
  onCancel: () => void;
  btnSubmitText: string;
  onSubmit: () => void;
};

const createStyles = ({ colors }: Theme) =>
  StyleSheet.create({
    card: {
      width: 300,
      maxWidth: '100%',
      padding: 20,
      paddingBottom: 8,
      borderRadius: isIos ? 14 : 8,
      backgroundColor: colors.ui_03,
    },
    lifted: { marginBottom: 100 },
    title: { textAlign: isIos ? 'center' : 'left' },
    field: {
      height: 44,
      marginTop: 12,
      paddingVertical: 0,
      borderBottomWidth: 1,
      borderBottomColor: colors.text_02,
    },
    buttons: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: isIos ? 'space-around' : 'flex-end' },
    button: {
      minWidth: 64,
      minHeight: 48,
      paddingHorizontal: 12,
      alignItems: 'center',
      justifyContent: 'center',
    },
  });

/** Asks for one line of text, in the looks of the phone's own dialogs. */
export const DialogInput = withTheme(
  createStyles,
  ({ styles, theme, ...props }: DialogInputProps & Themed<typeof createStyles>) => {
    const isKeyboardShown = useKeyboardShown();
    const { text_01, text_02, primary_01 } = theme.colors;

    return (
      <Overlay isOpen placement="center" title={props.title} onBack={props.onCancel}>
        {props.isVisible ? (
          <View style={[styles.card, isKeyboardShown && styles.lifted]}>
            <H17 style={styles.title} fontFamily={fonts.medium} color={text_01}>
              {props.title}
            </H17>
            <TextInput
              value={props.value}
              onChangeText={props.onChangeText}
              placeholder={props.placeholder}
              placeholderTextColor={text_02}
              selectionColor={primary_01}
              cursorColor={primary_01}
              style={[
                drawnTextStyle(theme, [{ color: text_01, fontSize: 16 }], {}),
                styles.field,
                fieldStyle(primary_01),
              ]}
              aria-label={props.title}
              autoFocus
              autoCorrect={false}
              autoComplete="off"
              onSubmitEditing={props.onSubmit}
            />
            <View style={styles.buttons}>
              {[
                { text: props.btnCancelText, onPress: props.onCancel, isBold: !isIos },
                { text: props.btnSubmitText, onPress: props.onSubmit, isBold: true },
              ].map(({ text, onPress, isBold }) => (
                <Pressable key={text} style={styles.button} onPress={onPress} accessibilityRole="button">
                  <H15 fontFamily={isBold ? fonts.bold : fonts.book} color={primary_01}>
                    {text}
                  </H15>
                </Pressable>
              ))}
            </View>
          </View>
        ) : null}
      </Overlay>
    );
  },
);
