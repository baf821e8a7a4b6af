import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { fonts, H14, spacing, useTheme } from '@/designSystem';
import { partOfOne, readAsOne } from '@/designSystem/selection/readAsOne';
import { translate } from '@/i18n/translate';
import { useMessagePages } from '../../hooks/useMessagePages';
import type { OfferMessage } from '../../rules/offerState';
import { CardLink } from './CardLink';
import { FoldToggle } from './FoldToggle';

type BoxProps = OfferMessage & {
  /** Counts from 1; 0 is a message that stands alone. */
  index: number;
  /** Sets it off from the one above. */
  line?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
};

/** Why an offer can't be used, with the way to the page that tells more. */
export function VoucherMessageBox({ index, line, containerStyle, ...message }: BoxProps) {
  const { description, subDescription, hint, typeOfMessage } = message;
  const { operation_warning_01, operation_warning_text_01, voucherTrivoI_line, operation_text_02 } =
    useTheme().colors;
  const pages = useMessagePages();
  const open = typeOfMessage && pages[typeOfMessage];
  const links = open ? [subDescription, hint].filter((text) => text !== undefined) : [];
  const spoken = [index || undefined, description.trim(), subDescription].filter(Boolean).join('. ');

  return (
    <View
      style={[
        styles.message,
        line && { ...styles.line, borderTopColor: voucherTrivoI_line ?? operation_text_02 },
        containerStyle,
      ]}
      {...readAsOne(
        { accessibilityLabel: spoken, accessibilityRole: open ? 'link' : 'text' },
        open ? [{ name: 'activate', act: open }] : [],
      )}
    >
      {index > 0 && (
        <View style={[styles.index, { backgroundColor: operation_warning_01 }]} {...partOfOne}>
          <H14 fontFamily={fonts.bold} color={operation_warning_text_01} maxFontSizeMultiplier={1.3}>
            {index}
          </H14>
        </View>
      )}
      <View style={styles.texts} {...partOfOne}>
        <H14 fontFamily={fonts.bold} color={operation_warning_01}>
          {description.trim()}
        </H14>
        {open && links.map((text) => <CardLink key={text} text={text} onPress={open} />)}
      </View>
    </View>
  );
}

/** All that keeps an offer from being used. Several messages are folded away. */
export function VoucherMessageList({ messages }: { messages: readonly OfferMessage[] }) {
  const [isOpen, setOpen] = useState(false);
  const [first] = messages;
  if (messages.length < 2)
    return first ? <VoucherMessageBox {...first} index={0} containerStyle={styles.alone} /> : null;
  return (
    <View>
      <FoldToggle
        text={translate('voucher.claimVoucher.messages.noOfMessages', { noOfMessages: messages.length })}
        isExpanded={isOpen}
        onPress={() => setOpen(!isOpen)}
      />
      {isOpen &&
        messages.map((message, position) => (
          <VoucherMessageBox
            key={message.description}
            {...message}
            index={position + 1}
            line={position > 0}
          />
        ))}
    </View>
  );
}

const styles = StyleSheet.create({
  message: { flexDirection: 'row', gap: spacing['spacing-04'], paddingVertical: spacing['spacing-03'] },
  line: { borderTopWidth: StyleSheet.hairlineWidth },
  index: { width: 22, height: 22, borderRadius: 11, alignItems: 'center', justifyContent: 'center' },
  texts: { flex: 1 },
  alone: { marginTop: spacing['spacing-03'] },
});
