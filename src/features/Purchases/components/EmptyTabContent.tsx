import { Image, StyleSheet, View } from 'react-native';
import { fonts, H17, spacing, useTheme } from '@/designSystem';
import type { PurchaseTabID } from '@/features/Sales/records/orders';
import { type TextKey, translate } from '@/i18n/translate';
import { useWindowSize } from '@/platform/device';

const pictures = {
  active: {
    dark: require('@/assets/images/emptyActivePurchasesDark.png'),
    light: require('@/assets/images/emptyActivePurchasesLight.png'),
  },
  expired: {
    dark: require('@/assets/images/emptyExpiredPurchasesDark.png'),
    light: require('@/assets/images/emptyExpiredPurchasesLight.png'),
  },
};

const contents: Record<PurchaseTabID, { text: TextKey; picture: keyof typeof pictures }> = {
  VALID: { text: 'tickets.noValidProducts', picture: 'active' },
  VOUCHERS: { text: 'tickets.noActiveVouchers', picture: 'active' },
  EXPIRED: { text: 'tickets.noExpiredProducts', picture: 'expired' },
  INVALID: { text: 'tickets.noExpiredProducts', picture: 'expired' },
};

const loginText = (tab: PurchaseTabID) =>
  tab === 'VOUCHERS' ? 'voucher.claimVoucher.logInMessage' : 'tickets.logInMessage';

type Props = { activeTab: PurchaseTabID; showLoginMessage: boolean; areVouchersOff?: boolean };

/** What a tab says when it has nothing to list, or may not list what there is. */
export function EmptyTabContent({ activeTab, showLoginMessage, areVouchersOff }: Props) {
  const { themeName, colors } = useTheme();
  const { width } = useWindowSize();
  const { text, picture } = contents[activeTab];
  const reason = showLoginMessage ? loginText(activeTab) : text;
  return (
    <View style={styles.content}>
      <H17
        style={styles.text}
        fontFamily={fonts.book}
        color={colors.text_06 ?? colors.text_01}
        maxFontSizeMultiplier={2}
      >
        {translate(areVouchersOff ? 'voucher.notSupportedAlert.description' : reason)}
      </H17>
      <Image
        source={pictures[picture][themeName]}
        style={{ width: width / 1.6, height: width / 1.6 }}
        resizeMode="contain"
        aria-hidden
        accessible={false}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  content: { alignItems: 'center', gap: spacing['spacing-06'], padding: spacing['spacing-06'] },
  text: { textAlign: 'center' },
});
