import { type PropsWithChildren, useRef } from 'react';
import { StyleSheet, type ViewInstance } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { translate } from '@/i18n/translate';
import { isIos } from '@/platform/device';
import { useFocusOnMount } from '@/services/accessibility';
import { spacing } from '../theme/spacing';
import type { Theme } from '../theme/types';
import { type Themed, withTheme } from '../theme/withTheme';
import { fonts } from '../typography/fonts';
import { H14, H17 } from '../typography/text';
import { Header } from './Header';
import { HeaderBackButton } from './HeaderButtonImage';

/** On iOS a few options rise from the bottom edge in an `OptionsModal`; elsewhere they get a screen. */
export const opensOptionsInModal = isIos;

type OptionsModalScreenProps = PropsWithChildren<{
  title: string;
  onBack?: () => void;
  /** Keeps the options that were chosen; the screen closes afterwards. */
  onSubmit?: () => void;
}>;

const createStyles = ({ colors }: Theme) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: colors.ui_01 },
    iosBar: { borderTopLeftRadius: 13, borderTopRightRadius: 13 },
    iosTitle: { alignSelf: 'stretch', textAlign: 'center', marginLeft: 20 },
    done: { paddingRight: spacing['spacing-03'] },
  });

/** A full screen of options with a way back and a way to keep them. */
export const OptionsModalScreen = withTheme(
  createStyles,
  ({
    title,
    onBack,
    onSubmit,
    children,
    styles,
    theme,
  }: OptionsModalScreenProps & Themed<typeof createStyles>) => {
    const header = useRef<ViewInstance>(null);
    useFocusOnMount(header);
    const white = theme.colors.operation_text_01;

    return (
      <SafeAreaView style={styles.screen} edges={isIos ? undefined : ['left', 'right', 'bottom']}>
        <Header
          ref={header}
          isSafeAreaView={!isIos}
          isBelowLightGround={isIos && theme.themeName === 'light'}
          styleContainer={isIos && styles.iosBar}
          leftButtonContent={<HeaderBackButton />}
          leftButtonA11y={{ accessibilityLabel: translate('global.buttons.back') }}
          onPressLeftButton={() => onBack?.()}
          textTitle={title}
          titleA11y={{ accessibilityLabel: title }}
          titleContent={
            isIos ? (
              <H17
                style={styles.iosTitle}
                fontFamily={fonts.book}
                color={white}
                numberOfLines={1}
                maxFontSizeMultiplier={1.5}
              >
                {title}
              </H17>
            ) : undefined
          }
          rightButtonContent={
            <H14
              style={styles.done}
              fontFamily={fonts.book}
              color={white}
              numberOfLines={1}
              maxFontSizeMultiplier={1.5}
            >
              {translate('global.buttons.done')}
            </H14>
          }
          onPressRightButton={() => {
            onSubmit?.();
            onBack?.();
          }}
        />
        {children}
      </SafeAreaView>
    );
  },
);
