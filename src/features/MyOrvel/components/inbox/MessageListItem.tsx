/*
 * A message in the inbox list is drawn as a pressable row with its title and one line of its body.
 * Whether it has been read shows in weight and colour and is spoken first in the label.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { fonts, H14, H16, spacing, type Theme, type Themed, withTheme } from '@/designSystem';
import { translate } from '@/i18n/translate';
import type { InboxMessage } from '../../records';
import { Cell, CellArrow } from '../Cell';

type MessageListItemProps = { message: InboxMessage; onPress: (message: InboxMessage) => void };

/**
 * The style names "read" and "unread" are looked up by the row's state, so they must stay in step
 * with it.
 */
const createStyles = ({ colors, themeName }: Theme) =>
  StyleSheet.create({
    texts: { flex: 1, gap: spacing['spacing-02'] },
    unread: { color: themeName === 'dark' ? colors.primary_01 : colors.text_01 },
    read: { color: themeName === 'dark' ? colors.text_01 : colors.text_03 },
    body: { color: colors.text_03 },
  });

/**
 * The memo compares props shallowly: a row is spared a new render only if the caller passes the
 * same message object and the same handler.
 */
export const MessageListItem = memo(
  withTheme(createStyles, (props: MessageListItemProps & Themed<typeof createStyles>) => {
    const { message, onPress, styles } = props;
    const { title, body, isRead } = message;
    // One word picks both the style and the translation key, as "settings.promotions.read".
    const state = isRead ? 'read' : 'unread';
    return (
      <Cell
        onPress={() => onPress(message)}
        accessibilityLabel={`${translate(`settings.promotions.${state}`)}. ${title}. ${body}.`}
      >
        <View style={styles.texts}>
          {/* Not by its colour alone. */}
          <H16
            style={styles[state]}
            fontFamily={isRead ? fonts.book : fonts.bold}
            maxFontSizeMultiplier={2.7}
          >
            {title}
          </H16>
          <H14 style={styles.body} numberOfLines={1} maxFontSizeMultiplier={2}>
            {body}
          </H14>
        </View>
        <CellArrow />
      </Cell>
    );
  }),
);
