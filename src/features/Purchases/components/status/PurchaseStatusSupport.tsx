import { StyleSheet, View } from 'react-native';
import { H15, spacing, useTheme } from '@/designSystem';
import { ContactOption } from '@/features/MyOrvel/components/contact/ContactOption';
import { useContactSupport } from '@/features/MyOrvel/hooks/useContactSupport';
import { translate } from '@/i18n/translate';

/** The ways to the customer service, for an order that has failed. */
export function PurchaseStatusSupport() {
  const { warning_ui_01, warning_text_01 } = useTheme().colors;
  const contact = useContactSupport();
  return (
    <View style={[styles.block, { backgroundColor: warning_ui_01 }]}>
      <H15 style={styles.request} color={warning_text_01}>
        {translate('purchases.purchaseStatus.contactCustomerService')}
      </H15>
      <PurchaseStatusContactDetails
        icon="comment"
        text={translate('purchases.support.byMessenger')}
        onPress={contact.byMessengerInChosenLanguage}
      />
      <PurchaseStatusContactDetails
        icon="phone"
        text={translate('purchases.support.byPhone')}
        onPress={contact.byPhone}
      />
      <PurchaseStatusContactDetails
        icon="whatsapp"
        text={translate('purchases.support.byWhatsapp')}
        onPress={contact.byWhatsApp}
      />
    </View>
  );
}

const pictures = {
  comment: require('@/assets/icons/messengerContact.png'),
  phone: require('@/assets/icons/phoneContact.png'),
  whatsapp: require('@/assets/icons/whatsApp.png'),
};

type DetailsProps = { icon: keyof typeof pictures; text: string; textColor?: string; onPress: () => void };

export function PurchaseStatusContactDetails({ icon, textColor, ...option }: DetailsProps) {
  const { warning_text_01 } = useTheme().colors;
  return <ContactOption {...option} icon={pictures[icon]} textColor={textColor ?? warning_text_01} />;
}

const styles = StyleSheet.create({
  block: { marginTop: spacing['spacing-03'], padding: spacing['spacing-05'], borderRadius: 8 },
  request: { marginBottom: spacing['spacing-03'] },
});
