/*
 * The supported languages are listed as a group of radio buttons, in the order of the shared list.
 * The list holds no state: a press reports the language, and the mark moves once the caller passes
 * a new selection.
 */
import { StyleSheet, View } from 'react-native';
import { H17, RadioButtonIcon, useTheme } from '@/designSystem';
import { onKeys } from '@/designSystem/inputs/onKeys';
import { type LanguageCode, SUPPORTED_LANGUAGES } from '@/i18n/languages';
import { translate } from '@/i18n/translate';
import { namedInBrowser } from '@/services/accessibility';
import { Cell } from '../Cell';

type LanguageListProps = { selected: LanguageCode; onPress: (language: LanguageCode) => void };

export function LanguageList({ selected, onPress }: LanguageListProps) {
  const { text_01 } = useTheme().colors;
  return (
    <View {...namedInBrowser('radiogroup', translate('settings.language'))}>
      {SUPPORTED_LANGUAGES.map((language, index) => {
        // The code becomes part of the key, so each supported language needs its own entry under
        // "settings.languages".
        const name = translate(`settings.languages.${language}`);
        const isSelected = language === selected;
        // Used for both the press and the space key. It also reports the language that is already
        // selected.
        const press = () => onPress(language);
        return (
          <Cell
            key={language}
            isFirst={index === 0}
            onPress={press}
            {...onKeys({ ' ': press })}
            accessibilityRole="radio"
            accessibilityLabel={name}
            accessibilityState={{ selected: isSelected }}
            aria-checked={isSelected}
          >
            <H17 style={styles.name} color={text_01}>
              {name}
            </H17>
            <RadioButtonIcon isChecked={isSelected} />
          </Cell>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({ name: { flex: 1 } });
