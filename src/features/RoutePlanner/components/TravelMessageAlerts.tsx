import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Alert, useTheme } from '@/designSystem';
import { translate } from '@/i18n/translate';
import type { TravelMessage, TravelNote } from '../records';
import { getMessageUIProps, notesMap, withoutBox } from '../rules/messageLook';
import { getMessageLinks } from '../rules/messages';

type Props = {
  messages?: readonly TravelMessage[];
  notes?: readonly TravelNote[];
  /** For a row of the list: several banners become one line that says so. */
  summarizedView?: boolean;
  isClickable?: boolean;
  transparentBackground?: boolean;
  containerStyle?: StyleProp<ViewStyle>;
  /** The inner style of each banner. */
  alertContainer?: StyleProp<ViewStyle>;
  /** The outer one. */
  alertStyle?: StyleProp<ViewStyle>;
};

/** The messages of a trip or a leg, then its notes, as banners. */
export function TravelMessageAlerts({
  messages = [],
  notes = [],
  summarizedView = false,
  isClickable = true,
  transparentBackground = false,
  containerStyle,
  alertContainer,
  alertStyle,
}: Props) {
  const theme = useTheme();
  const count = messages.length + notes.length;
  if (count === 0) return null;

  const common = {
    size: 'small',
    subtype: summarizedView ? 'inline' : undefined,
    isClickable,
    isInPlace: true,
    alertContainer,
    style: alertStyle,
  } as const;
  const shown = (look: ReturnType<typeof notesMap>) =>
    transparentBackground ? withoutBox(look, theme) : look;

  if (summarizedView && count > 1) {
    return (
      <View style={containerStyle}>
        <Alert {...common} type="danger" text={translate('routeplanner.multipleMessagesAvailable')} />
      </View>
    );
  }
  return (
    <View style={containerStyle}>
      {messages.map((message) => (
        <Alert
          key={message.id}
          type={message.category === '11' ? 'default' : 'danger'}
          text={message.head ?? ''}
          description={message.text ?? undefined}
          links={getMessageLinks(message)}
          moreInfo={translate('routeplanner.moreInfo')}
          {...shown(getMessageUIProps(message, theme))}
          {...common}
        />
      ))}
      {notes.map((note, position) => (
        <Alert
          // biome-ignore lint/suspicious/noArrayIndexKey: notes have no identity, and no state
          key={`${note.type}${position}`}
          type="danger"
          text={note.value}
          {...shown(notesMap(note, theme))}
          {...common}
        />
      ))}
    </View>
  );
}
