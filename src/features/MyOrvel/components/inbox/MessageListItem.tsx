import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { fonts, H14, H16, Icon, IconKeys, spacing, type Theme, type Themed, withTheme } from '@/designSystem';
import { translate } from '@/i18n/translate';
import type { InboxMessage } from '../../records';

type MessageListItemProps = { message: InboxMessage; onPress: (message: InboxMessage) => void };

const createStyles = ({ colors, themeName }: Theme) =>
  StyleSheet.create({
    row: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: spacing['spacing-04'],
      padding: spacing['spacing-05'],
      borderBottomWidth: 1,
      borderColor: colors.cell_separator_01,
    },
    pressed: { backgroundColor: colors.disabled_01 },
    texts: { flex: 1, gap: spacing['spacing-02'] },
    unread: { color: themeName === 'dark' ? colors.primary_01 : colors.text_01 },
    read: { color: themeName === 'dark' ? colors.text_01 : colors.text_03 },
    body: { color: colors.text_03 },
  });

export const MessageListItem = memo(
  withTheme(createStyles, (props: MessageListItemProps & Themed<typeof createStyles>) => {
    const { message, onPress, styles, theme } = props;
    const { title, body, isRead } = message;
    const state = isRead ? 'read' : 'unread';
    return (
      <Pressable
        style={({ pressed }) => [styles.row, pressed && styles.pressed]}
        onPress={() => onPress(message)}
        accessibilityRole="button"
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
        <Icon name={IconKeys.ARROW_RIGHT} size={16} color={theme.colors.text_03} flat />
      </Pressable>
    );
  }),
);
