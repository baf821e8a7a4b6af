/*
 * Shows a bottom panel with two rows: the telephone, and below it either the refund form or the
 * messenger. The caller owns the visibility through isModalVisible and onRequestClose, while the
 * actions behind the rows come from useContactSupport.
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { GlyphIcon, H16, spacing, TintedImage, useTheme } from '@/designSystem';
import { BottomPanel } from '@/designSystem/panels/BottomPanel';
import { translate } from '@/i18n/translate';
import { useContactSupport } from '../../hooks/useContactSupport';

/**
 * Used for the icons and for the column that holds them, so the texts of both rows start at the
 * same edge.
 */
const iconSize = 22;

/**
 * Takes the icon as a finished element, because one row may use a GlyphIcon and another a
 * TintedImage. The explicit label makes the text the button's whole name, whatever the icon
 * contains.
 */
const Row = ({ icon, text, onPress }: { icon: ReactNode; text: string; onPress: () => void }) => (
  <Pressable style={styles.row} onPress={onPress} accessibilityRole="button" accessibilityLabel={text}>
    <View style={styles.icon}>{icon}</View>
    <H16 style={styles.text} color={useTheme().colors.text_01}>
      {text}
    </H16>
  </Pressable>
);

type ContactSupportModalProps = {
  isModalVisible: boolean;
  /**
   * Called when the panel asks to be closed. The rows do not call it, so the caller must set
   * isModalVisible to false here for the panel to go away.
   */
  onRequestClose: () => void;
  /** Offers the refund form in place of the messenger. */
  shouldOpenRefundLink?: boolean;
};

/** A panel with two ways to the customer service. It stays open when one is taken. */
export function ContactSupportModal({
  isModalVisible,
  onRequestClose,
  shouldOpenRefundLink,
}: ContactSupportModalProps) {
  const contact = useContactSupport();
  // The shared size and colour are spread into each icon, so the two kinds look alike.
  const look = { size: iconSize, color: useTheme().colors.primary_01 };
  return (
    <BottomPanel
      isVisible={isModalVisible}
      headerText={translate('global.contactModal.header')}
      onClose={onRequestClose}
    >
      <Row
        icon={<GlyphIcon name="phone" {...look} />}
        text={translate('global.contactModal.contactByPhone')}
        onPress={contact.byPhone}
      />
      {shouldOpenRefundLink ? (
        <Row
          icon={<TintedImage source={require('@/assets/icons/refund-fill.png')} {...look} />}
          text={translate('global.contactModal.fillRefundForm')}
          onPress={contact.byRefundForm}
        />
      ) : (
        <Row
          icon={<GlyphIcon name="comment" {...look} />}
          text={translate('global.contactModal.contactViaMessenger')}
          onPress={contact.byMessenger}
        />
      )}
    </BottomPanel>
  );
}

/**
 * The text takes the width that the icon and the gap leave, and a long one wraps and makes the row
 * higher than 55.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing['spacing-05'],
    minHeight: 55,
    paddingHorizontal: spacing['spacing-05'],
    paddingVertical: spacing['spacing-03'],
  },
  icon: { width: iconSize, alignItems: 'center' },
  text: { flex: 1 },
});
