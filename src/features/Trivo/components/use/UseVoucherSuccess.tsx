import { useEffect, useRef, useState } from 'react';
import { StyleSheet, type TextInstance, View } from 'react-native';
import { Button, fonts, H15, H20, spacing, useTheme } from '@/designSystem';
import { translate } from '@/i18n/translate';
import { focusElement } from '@/services/accessibility';

const DOUBLE_TAP_MS = 400;

type Props = { onViewBasket: () => void; onClose: () => void };

/** The use is in the basket. */
export function UseVoucherSuccess({ onViewBasket, onClose }: Props) {
  const { text_01, text_02 } = useTheme().colors;
  const texts = 'voucher.claimVoucher.useVoucher';
  // The second tap of a double one is for the button that stood here.
  const [takesTaps, setTakesTaps] = useState(false);
  const title = useRef<TextInstance>(null);
  useEffect(() => {
    // The button that was pressed has gone.
    focusElement(title);
    const timer = setTimeout(() => setTakesTaps(true), DOUBLE_TAP_MS);
    return () => clearTimeout(timer);
  }, []);
  return (
    <View style={[styles.content, { pointerEvents: takesTaps ? 'auto' : 'none' }]}>
      <View style={styles.message}>
        <H20
          ref={title}
          fontFamily={fonts.medium}
          color={text_01}
          accessibilityRole="header"
          style={styles.text}
        >
          {translate('myorvel.account.genericConfirmTitle')}
        </H20>
        <H15 fontFamily={fonts.book} color={text_02} style={styles.text}>
          {translate(`${texts}.success`)}
        </H15>
      </View>
      <Button type="primary" text={translate(`${texts}.buttonBasket`)} onPress={onViewBasket} />
      <Button type="link" text={translate(`${texts}.buttonAnotherVoucher`)} onPress={onClose} />
    </View>
  );
}

const styles = StyleSheet.create({
  content: { paddingHorizontal: spacing['spacing-05'] },
  message: { gap: spacing['spacing-04'], paddingVertical: spacing['spacing-06'] },
  text: { textAlign: 'center' },
});
