import { type IconKey, IconKeys } from '@/designSystem/icons/IconKeys';
import type { ColorToken, Theme } from '@/designSystem/theme/types';
import { NoteType, type TravelMessage, type TravelNote } from '../records';

type Look = readonly [icon: IconKey, background: ColorToken, text: ColorToken];

const lookOfCategory = new Map<string | null, Look>([
  ['1', [IconKeys.ROAD_WORK, 'warning_blue_ui_01', 'warning_blue_text_01']],
  ['2', [IconKeys.WARNING, 'standard_alert_ui_01', 'error_text_01']],
  ['10', [IconKeys.WARNING_2, 'error_orange_ui_01', 'error_orange_text_01']],
  ['11', [IconKeys.STATION, 'warning_blue_ui_01', 'warning_blue_text_01']],
]);

const lookOfNews: Look = [IconKeys.WARNING, 'error_orange_ui_01', 'error_orange_text_01'];

const inTheme = (look: Look | undefined, { colors }: Theme) =>
  look && { icon: look[0], backgroundColor: colors[look[1]], color: colors[look[2]] };

/** Without a look of its own a banner keeps its usual one. */
export const getMessageUIProps = ({ category }: TravelMessage, theme: Theme) =>
  inTheme(lookOfCategory.get(category), theme);

export const notesMap = ({ type }: TravelNote, theme: Theme) =>
  inTheme(type === NoteType.INFOTEXT || type === NoteType.REALTIME ? lookOfNews : undefined, theme);

/** Orange letters are dark in both themes, made for their light box: on a dark page they take its colour. */
export function withoutBox(look: ReturnType<typeof inTheme>, { themeName, colors }: Theme) {
  const isTooDark = themeName === 'dark' && look?.color === colors.error_orange_text_01;
  return { ...look, backgroundColor: 'transparent', ...(isTooDark && { color: colors.error_orange_ui_01 }) };
}
