/*
 * Settings are drawn as rows with a title, an optional state and a caption below. A row either
 * opens something when pressed or, where the setting is left to the browser, only informs: it then
 * has no handler and no arrow but an extra note.
 */
import { StyleSheet, View } from 'react-native';
import { H13, H15, H17, spacing, useTheme } from '@/designSystem';
import { translate } from '@/i18n/translate';
import { fontMultiplierIsBelowThreshold } from '@/services/accessibility';
import type { SettingsItem } from '../../rules/settings';
import { Cell, CellArrow } from '../Cell';
import { Caption } from './SettingsPage';

/**
 * The state's colour depends on the status alone: green for "granted", the error colour for
 * anything else, including no status.
 */
export function SettingsListItem(item: SettingsItem) {
  // The defaults keep "undefined" out of the spoken label, which joins title and state as "Camera.
  // On".
  const { title, subTitle = '', valueText = '', isLeftToBrowser } = item;
  const { colors } = useTheme();
  // Still a button while it waits for the phone, so that it keeps the focus.
  const press = () => item.pressable && item.onPress();

  return (
    <>
      <Cell
        isFirst
        onPress={isLeftToBrowser ? undefined : press}
        accessibilityLabel={`${title}. ${valueText}`}
        accessibilityHint={subTitle}
      >
        <View style={styles.texts}>
          <View style={fontMultiplierIsBelowThreshold(1.8) && styles.sideBySide}>
            <H17 color={colors.text_01} maxFontSizeMultiplier={2.7}>
              {title}
            </H17>
            {valueText ? (
              <H15
                color={item.status === 'granted' ? colors.green_text_01 : colors.error_text_02}
                maxFontSizeMultiplier={2.7}
              >
                {valueText}
              </H15>
            ) : null}
          </View>
          {isLeftToBrowser && (
            <H13 color={colors.text_03} maxFontSizeMultiplier={2}>
              {translate('settings.onlyInBrowserSettings')}
            </H13>
          )}
        </View>
        {!isLeftToBrowser && <CellArrow />}
      </Cell>
      <Caption text={subTitle} isHint={!isLeftToBrowser} maxFontSizeMultiplier={2} />
    </>
  );
}

/**
 * The record's keys become the React keys, and its insertion order the order on screen, as long as
 * no key looks like a whole number. A hidden item yields false, which React doesn't draw.
 */
export const SettingsListBlock = ({ items }: { items: Record<string, SettingsItem> }) =>
  Object.entries(items).map(([key, item]) => !item.hidden && <SettingsListItem key={key} {...item} />);

/**
 * Applied only below a font multiplier of 1.8; from there on title and state stand below each
 * other.
 */
const styles = StyleSheet.create({
  texts: { flex: 1, gap: spacing['spacing-02'] },
  sideBySide: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'space-between',
    columnGap: spacing['spacing-04'],
  },
});
