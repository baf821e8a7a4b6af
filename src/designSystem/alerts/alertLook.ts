import { StyleSheet } from 'react-native';
import type { TextKey } from '@/i18n/translate';
import type { IconKey } from '../icons/IconKeys';
import { alertFontSizes } from '../theme/fontSizes';
import type { ColorToken, Theme } from '../theme/types';
import { textSizes } from '../typography/textSizes';

type Kind = { color: ColorToken; background: ColorToken; icon?: IconKey; spoken: TextKey };

const kinds = {
  danger: {
    color: 'error_text_01',
    background: 'error_ui_01',
    icon: 'WARNING',
    spoken: 'global.alerts.danger',
  },
  warning: {
    color: 'warning_text_01',
    background: 'warning_ui_01',
    icon: 'WARNING',
    spoken: 'global.alerts.warning',
  },
  default: { color: 'error_text_01', background: 'standard_alert_ui_01', spoken: 'global.alerts.default' },
} satisfies Record<string, Kind>;

const sizes = {
  medium: { fontSize: alertFontSizes.alertMedium, iconSize: 20 },
  // Never larger than the text around it, which shrinks on a narrow screen.
  small: { fontSize: Math.min(alertFontSizes.alertSmall, textSizes.H15.fontSize), iconSize: 15 },
};

type AlertKind = keyof typeof kinds;

/** How a banner is told apart; what is left out follows from its kind. */
export type AlertLookProps = {
  type: AlertKind;
  size?: keyof typeof sizes;
  icon?: IconKey;
  color?: string;
  iconColor?: string;
  backgroundColor?: string;
  /** Part of the text around it, without a box of its own. */
  subtype?: 'inline';
};

export function alertLook({ colors }: Theme, { type, size = 'medium', subtype, ...chosen }: AlertLookProps) {
  const kind: Kind = kinds[type];
  const color = chosen.color ?? colors[kind.color];
  return {
    spokenPrefix: kind.spoken,
    icon: chosen.icon ?? kind.icon,
    iconColor: chosen.iconColor ?? color,
    iconSize: sizes[size].iconSize,
    color,
    textStyle: { color, fontSize: sizes[size].fontSize },
    boxStyle: { backgroundColor: chosen.backgroundColor ?? colors[kind.background] },
    inlineStyle: subtype === 'inline' && styles.inline,
  };
}

const styles = StyleSheet.create({
  inline: {
    margin: 0,
    marginBottom: 0,
    padding: 0,
    paddingHorizontal: 0,
    paddingVertical: 0,
    alignItems: 'flex-start',
    backgroundColor: 'transparent',
  },
});
