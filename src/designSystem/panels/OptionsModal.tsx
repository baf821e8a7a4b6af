import { type PropsWithChildren, useRef } from 'react';
import { Pressable, StyleSheet, type TextInstance, View } from 'react-native';
import { translate } from '@/i18n/translate';
import { focusElement } from '@/services/accessibility';
import { spacing } from '../theme/spacing';
import { useTheme } from '../theme/ThemeContext';
import { fonts } from '../typography/fonts';
import { H15, H17 } from '../typography/text';
import { AccessibilityModal } from './AccessibilityModal';

type OptionsModalProps = PropsWithChildren<{
  isVisible: boolean;
  title: string;
  onClose: () => void;
  /** Keeps the options; closing is the owner's. */
  onSubmit: () => void;
}>;

/** A bottom panel of options with a way out and a way to keep them. */
export function OptionsModal({ isVisible, title, onClose, onSubmit, children }: OptionsModalProps) {
  const { text_01 } = useTheme().colors;
  const heading = useRef<TextInstance>(null);
  return (
    <AccessibilityModal
      isVisible={isVisible}
      accessibilityLabel={title}
      onClose={onClose}
      onModalShow={() => focusElement(heading)}
      headerContent={
        <View style={styles.header}>
          <TextButton text={translate('global.buttons.close')} onPress={onClose} />
          <H17
            ref={heading}
            fontFamily={fonts.medium}
            color={text_01}
            maxFontSizeMultiplier={1.5}
            accessibilityRole="header"
            style={styles.title}
          >
            {title}
          </H17>
          <TextButton text={translate('global.buttons.done')} onPress={onSubmit} />
        </View>
      }
    >
      {children}
    </AccessibilityModal>
  );
}

const TextButton = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <Pressable role="button" aria-label={text} onPress={onPress} style={styles.button}>
    <H15 fontFamily={fonts.medium} color={useTheme().colors.link_01} maxFontSizeMultiplier={1.5}>
      {text}
    </H15>
  </Pressable>
);

const styles = StyleSheet.create({
  header: { flexDirection: 'row', alignItems: 'center' },
  title: { flex: 1, textAlign: 'center' },
  button: { minHeight: 50, justifyContent: 'center', paddingHorizontal: spacing['spacing-05'] },
});
