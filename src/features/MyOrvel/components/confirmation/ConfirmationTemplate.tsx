import type { ReactNode } from 'react';
import { Image, type ImageSourcePropType, ScrollView, StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { Button, fonts, H15, H22, spacing, type ThemeName, useTheme } from '@/designSystem';

type ConfirmationTemplateProps = {
  image: Record<ThemeName, ImageSourcePropType>;
  /** Shown only together with the body. */
  title?: string;
  body?: string;
  /** An e-mail address, on a line of its own. Without it the two texts that follow it are left out too. */
  bodyPersonalInfo?: string | null;
  bodyPersonalInfoEnd?: string;
  bodyAfterPersonalInfo?: string;
  buttonText?: string;
  buttonAction?: () => void;
  /** Stands under the button. */
  bottomBodyComponent?: ReactNode;
  /** Stays at the bottom edge of the screen. */
  bottomScreenComponent?: ReactNode;
};

/** How the app tells that something was done for an account: a picture, a few words and the next step. */
export function ConfirmationTemplate(props: ConfirmationTemplateProps) {
  const { image, title, body, bodyPersonalInfo, bodyAfterPersonalInfo, buttonText, buttonAction } = props;
  const { themeName, colors } = useTheme();
  return (
    <SafeAreaView style={styles.screen} edges={['bottom']}>
      <ScrollView contentContainerStyle={styles.content}>
        <Image source={image[themeName]} style={styles.image} resizeMode="contain" aria-hidden />
        {title && body ? (
          <View style={styles.words}>
            <H22 style={styles.centred} fontFamily={fonts.bold} color={colors.text_01}>
              {title}
            </H22>
            <H15 style={styles.centred} fontFamily={fonts.book} color={colors.text_02}>
              {body}
              {bodyPersonalInfo ? (
                <>
                  {'\n'}
                  <H15 fontFamily={fonts.medium} color={colors.text_01}>
                    {bodyPersonalInfo}
                  </H15>
                  {props.bodyPersonalInfoEnd}
                  {bodyAfterPersonalInfo ? `\n${bodyAfterPersonalInfo}` : null}
                </>
              ) : null}
            </H15>
          </View>
        ) : null}
        {buttonText && buttonAction ? (
          <Button type="primary" doesNetworkRequest text={buttonText} onPress={() => buttonAction()} />
        ) : null}
        {props.bottomBodyComponent}
      </ScrollView>
      {props.bottomScreenComponent ? (
        <View style={[styles.bottom, { borderTopColor: colors.cell_separator_01 }]}>
          {props.bottomScreenComponent}
        </View>
      ) : null}
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1 },
  content: { padding: spacing['spacing-06'], paddingTop: spacing['spacing-09'] },
  image: { width: '100%', height: 130, marginBottom: spacing['spacing-07'] },
  words: { gap: spacing['spacing-04'], marginBottom: spacing['spacing-07'] },
  centred: { textAlign: 'center' },
  bottom: { padding: spacing['spacing-05'], borderTopWidth: StyleSheet.hairlineWidth },
});
