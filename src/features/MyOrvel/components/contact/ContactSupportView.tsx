/*
 * Draws a raised card with a title and three ways to the customer service: telephone and messenger
 * side by side, and WhatsApp on its own below. Each ContactOption gets its action from a single
 * useContactSupport call.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { H15, spacing, type Theme, type Themed, withTheme } from '@/designSystem';
import { translate } from '@/i18n/translate';
import { useContactSupport } from '../../hooks/useContactSupport';
import { ContactOption } from './ContactOption';

/**
 * Only a missing title is replaced by the standard one; an empty string is kept, since the
 * fallback uses `??`. The extra styles come after the card's own and override them.
 */
type ContactSupportViewProps = { title?: string; extraStyles?: StyleProp<ViewStyle> };

/**
 * The card centres its children at their own width, so the row has to stretch to get the full
 * width. Within it the two options stay centred, and the second moves to a new line when both do
 * not fit. The gap is horizontal only and adds no space between wrapped lines.
 */
const createStyles = ({ colors }: Theme) =>
  StyleSheet.create({
    card: {
      alignItems: 'center',
      padding: spacing['spacing-05'],
      borderRadius: 8,
      backgroundColor: colors.elevated_01,
      boxShadow: '0 1px 4px rgba(0,0,0,0.2)',
    },
    title: { marginBottom: spacing['spacing-03'], textAlign: 'center', color: colors.text_01 },
    row: {
      alignSelf: 'stretch',
      flexDirection: 'row',
      flexWrap: 'wrap',
      justifyContent: 'center',
      columnGap: spacing['spacing-06'],
    },
  });

/** A card with the ways to the customer service. */
export const ContactSupportView = withTheme(
  createStyles,
  ({ title, extraStyles, styles }: ContactSupportViewProps & Themed<typeof createStyles>) => {
    // Called in the component itself, as hooks must be, and shared by the three options.
    const contact = useContactSupport();
    return (
      <View style={[styles.card, extraStyles]}>
        <H15 style={styles.title}>
          {title ?? translate('purchases.purchaseStatus.contactCustomerService')}
        </H15>
        <View style={styles.row}>
          <ContactOption
            icon={require('@/assets/icons/phoneContact.png')}
            text={translate('purchases.support.byPhone')}
            onPress={contact.byPhone}
          />
          <ContactOption
            icon={require('@/assets/icons/messengerContact.png')}
            text={translate('purchases.support.byMessenger')}
            onPress={contact.byMessenger}
          />
        </View>
        <ContactOption
          icon={require('@/assets/icons/whatsApp.png')}
          text={translate('purchases.support.byWhatsapp')}
          onPress={contact.byWhatsApp}
        />
      </View>
    );
  },
);
