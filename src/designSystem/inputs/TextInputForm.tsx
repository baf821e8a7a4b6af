import { useState } from 'react';
import { Pressable, type StyleProp, StyleSheet, type TextStyle, View } from 'react-native';
import { translate } from '@/i18n/translate';
import { Icon } from '../icons/Icon';
import { colorMap } from '../theme/colors';
import { useTheme } from '../theme/ThemeContext';
import { fonts } from '../typography/fonts';
import { H13 } from '../typography/text';
import { Input } from './Input';
import { TouchArea } from './TouchArea';

type TextInputFormProps = {
  fieldTitleText: string;
  inputPlaceHolder?: string;
  inputValue?: string;
  onChangeText: (text: string) => void;
  onBlur?: () => void;
  isDisabled?: boolean;
  secureTextEntry?: boolean;
  hideClear?: boolean;
  autoCorrect?: boolean;
  showError?: boolean;
  errorMessageText?: string;
  errorMessageColor?: string;
  errorMessageStyle?: StyleProp<TextStyle>;
  errorMessageTestId?: string;
};

/** A field with its title above and, once it has been left, its error below. */
export function TextInputForm({ hideClear = true, autoCorrect = false, ...props }: TextInputFormProps) {
  const { text_01, link_01, errorColor, grayNew, borderLightColor } = useTheme().colors;
  const [isMasked, setMasked] = useState(true);
  const [isLeft, setLeft] = useState(false);
  const hasError = Boolean(props.showError) && isLeft;

  return (
    <View>
      <H13 fontFamily={fonts.book} color={hasError ? errorColor : link_01}>
        {props.fieldTitleText}
      </H13>
      <View style={[styles.row, { borderBottomColor: hasError ? errorColor : borderLightColor }]}>
        <Input
          style={[styles.input, { color: props.isDisabled ? grayNew : text_01 }]}
          placeholder={props.inputPlaceHolder}
          value={props.inputValue}
          onChangeText={props.onChangeText}
          hideClear={hideClear}
          autoCorrect={autoCorrect}
          autoCapitalize="none"
          editable={!props.isDisabled}
          secureTextEntry={props.secureTextEntry && isMasked}
          onFocus={() => setLeft(false)}
          onBlur={() => {
            setLeft(true);
            props.onBlur?.();
          }}
        />
        {props.secureTextEntry ? (
          <Pressable
            style={styles.eye}
            onPress={() => setMasked(!isMasked)}
            accessibilityRole="button"
            accessibilityLabel={translate(
              `myorvel.account.accessibility.${isMasked ? 'showPassword' : 'hidePassword'}`,
            )}
          >
            <TouchArea reach={6} />
            <Icon name="EYE" flat color={isMasked || props.isDisabled ? colorMap.shadeLight : text_01} />
          </Pressable>
        ) : null}
      </View>
      {hasError && props.errorMessageText ? (
        <H13
          style={props.errorMessageStyle}
          fontFamily={fonts.book}
          color={props.errorMessageColor ?? errorColor}
          testID={props.errorMessageTestId}
        >
          {props.errorMessageText}
        </H13>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', borderBottomWidth: 2 },
  input: { flex: 1, minHeight: 44, fontSize: 17 },
  eye: { padding: 10 },
});
