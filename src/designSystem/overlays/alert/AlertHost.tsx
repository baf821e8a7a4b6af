import { useId, useRef } from 'react';
import { Pressable, StyleSheet, View, type ViewInstance, type ViewStyle } from 'react-native';
import { useObservable } from '@/platform/observable';
import { spacing } from '../../theme/spacing';
import type { Theme } from '../../theme/types';
import { type Themed, withTheme } from '../../theme/withTheme';
import { fonts } from '../../typography/fonts';
import { H15, H17 } from '../../typography/text';
import { ModalDialog } from '../modalDialog/ModalDialog';
import type { AlertButton } from './types';
import { answerAlert, type WaitingAlert, waitingAlerts } from './waitingAlerts';

/** Shows the alerts one after the other. */
export function AlertHost() {
  const [first] = useObservable(waitingAlerts);
  return first ? <AlertDialog key={first.id} alert={first} /> : null;
}

/** The button that Enter presses: the one that goes on, unless it destroys something. */
const defaultButton = (buttons: AlertButton[]): AlertButton | undefined =>
  buttons.findLast(({ style = 'default' }) => style === 'default') ??
  buttons.find(({ style }) => style === 'cancel') ??
  buttons[0];

const AlertDialog = withTheme(
  createStyles,
  ({ alert, styles, theme }: { alert: WaitingAlert } & Themed<typeof createStyles>) => {
    const { title, message, buttons, cancelable, onDismiss } = alert;
    const titleId = useId();
    const messageId = useId();
    const first = useRef<ViewInstance>(null);
    const preferred = defaultButton(buttons);
    const colorOf = ({ style }: AlertButton) =>
      style === 'destructive' ? theme.colors.destructive_text_01 : theme.colors.link_01;

    return (
      <ModalDialog
        role="alertdialog"
        aria-labelledby={titleId}
        aria-describedby={message ? messageId : undefined}
        initialFocus={first}
        onEnter={() => answerAlert(alert, preferred?.onPress)}
        onLeave={cancelable ? () => answerAlert(alert, onDismiss) : undefined}
      >
        <View style={styles.card} tabIndex={-1}>
          <View style={styles.texts}>
            <H17 id={titleId} role="heading" fontFamily={fonts.bold} color={theme.colors.text_01}>
              {title}
            </H17>
            {message ? (
              <H15 id={messageId} style={styles.message}>
                {message}
              </H15>
            ) : null}
          </View>
          <View style={[styles.buttons, buttons.length > 2 ? styles.stacked : styles.inSight]}>
            {buttons.map((button, position) => (
              <Pressable
                // biome-ignore lint/suspicious/noArrayIndexKey: the buttons of an alert never change
                key={position}
                ref={button === preferred ? first : undefined}
                role="button"
                style={({ pressed }) => [styles.button, pressed && styles.pressed]}
                onPress={() => answerAlert(alert, button.onPress)}
              >
                <H15
                  fontFamily={button.style === 'cancel' ? fonts.book : fonts.bold}
                  color={colorOf(button)}
                  style={styles.label}
                >
                  {button.text}
                </H15>
              </Pressable>
            ))}
          </View>
        </View>
      </ModalDialog>
    );
  },
);

function createStyles({ colors }: Theme) {
  return StyleSheet.create({
    card: {
      width: '100%',
      maxWidth: 320,
      maxHeight: '100%',
      overflow: 'auto',
      borderRadius: 16,
      backgroundColor: colors.elevated_01,
      outlineWidth: 0,
    } as unknown as ViewStyle,
    texts: { padding: spacing['spacing-06'], paddingBottom: spacing['spacing-04'] },
    message: { marginTop: spacing['spacing-03'], color: colors.text_02 },
    buttons: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      justifyContent: 'flex-end',
      padding: spacing['spacing-03'],
    },
    // While a long message is scrolled.
    inSight: { position: 'sticky', bottom: 0, backgroundColor: colors.elevated_01 } as unknown as ViewStyle,
    // These may need more room than there is.
    stacked: { flexDirection: 'column', flexWrap: 'nowrap', alignItems: 'flex-end' },
    button: {
      minHeight: 44,
      minWidth: 64,
      maxWidth: '100%',
      justifyContent: 'center',
      alignItems: 'center',
      paddingVertical: spacing['spacing-04'],
      paddingHorizontal: spacing['spacing-05'],
      borderRadius: 8,
    },
    label: { maxWidth: '100%', textAlign: 'right' },
    pressed: { backgroundColor: colors.ui_02 },
  });
}
