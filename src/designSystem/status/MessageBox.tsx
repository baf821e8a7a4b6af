import { StyleSheet, View } from 'react-native';
import { Button } from '../buttons/Button';
import { colorMap } from '../theme/colors';
import { useTheme } from '../theme/ThemeContext';
import { H13, H16 } from '../typography/text';

const looks = {
  warning: { background: colorMap.orangeDark, text: colorMap.white, button: 'inverse' },
  error: { background: colorMap.red, text: colorMap.white, button: 'inverse' },
  info: { background: colorMap.skyBlue, text: colorMap.black, button: 'primary' },
} as const;

export type MessageBoxProps = {
  type?: keyof typeof looks;
  title: string;
  description: string;
  onPress?: () => void;
  btnText?: string;
};

export function MessageBox({ type, title, description, onPress, btnText }: MessageBoxProps) {
  const { colors } = useTheme();
  const look = type && looks[type];
  const textColor = look?.text ?? colors.text_01;
  return (
    <View style={[styles.box, { backgroundColor: look?.background }]}>
      <H16 color={textColor} style={styles.text}>
        {title}
      </H16>
      <H13 color={textColor} style={styles.text}>
        {description}
      </H13>
      {look && onPress && btnText ? <Button type={look.button} text={btnText} onPress={onPress} /> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { width: '100%', padding: 20 },
  text: { marginBottom: 20 },
});
