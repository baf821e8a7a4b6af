/*
 * An inbox message is shown in full: picture, texts, and buttons to follow its link or mark it as
 * unread. The component changes nothing in the message itself; both buttons hand over to the
 * caller. Picture, subtitle and link button are left out when the message has none.
 */
import { useState } from 'react';
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { Button, fonts, H16, H22, spacing, useTheme } from '@/designSystem';
import { translate } from '@/i18n/translate';
import type { InboxMessage } from '../../records';

type MessageDetailProps = {
  message: InboxMessage;
  /**
   * Called with the message's deep link, and only from a button that is drawn when there is one.
   */
  onOpenLink: (address: string) => void;
  onMarkAsUnread: () => void;
};

/** One that does not come, as without a connection, leaves no gap. */
function HeaderImage({ uri }: { uri: string }) {
  // Set by the image's own error event; from then on nothing is drawn, so the fixed height of 200
  // is given back to the texts.
  const [hasFailed, setFailed] = useState(false);
  if (hasFailed) return null;
  return (
    <Image
      source={{ uri }}
      style={styles.image}
      onError={() => setFailed(true)}
      testID="headerImage"
      aria-hidden
    />
  );
}

export function MessageDetail({ message, onOpenLink, onMarkAsUnread }: MessageDetailProps) {
  const { colors } = useTheme();
  const { title, subtitle, body, deepLinkUrl, imageUrl, params } = message;
  // The picture in the parameters wins over the message's own. As this is "||" and not "??", an
  // empty string also falls through to the next; the link button's text is chosen the same way.
  const image = params?.headerImage || imageUrl;

  return (
    <ScrollView>
      {image ? <HeaderImage uri={image} /> : null}
      <View style={styles.texts}>
        <H22 fontFamily={fonts.medium} color={colors.text_01} maxFontSizeMultiplier={2.7}>
          {title}
        </H22>
        {subtitle ? <H16 color={colors.text_03}>{subtitle}</H16> : null}
        <H16 style={styles.body} color={colors.text_02} maxFontSizeMultiplier={2}>
          {body}
        </H16>
      </View>
      <View style={styles.buttons}>
        {deepLinkUrl ? (
          <Button
            type="primary"
            text={params?.deeplinkTitle || translate('settings.promotions.defaultButtonText')}
            onPress={() => onOpenLink(deepLinkUrl)}
          />
        ) : null}
        <Button type="link" text={translate('settings.promotions.markAsUnread')} onPress={onMarkAsUnread} />
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  image: { width: '100%', height: 200 },
  texts: {
    gap: spacing['spacing-02'],
    paddingHorizontal: spacing['spacing-05'],
    paddingVertical: spacing['spacing-06'],
  },
  body: { marginTop: spacing['spacing-04'] },
  buttons: { paddingHorizontal: spacing['spacing-05'] },
});
