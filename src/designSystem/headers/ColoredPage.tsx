import { useIsFocused } from '@react-navigation/native';
import { type ReactNode, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { translate } from '@/i18n/translate';
import { useFocusOnScreenFocus } from '@/services/accessibility';
import { useTheme } from '../theme/ThemeContext';
import { Header } from './Header';
import { HeaderCloseButton } from './HeaderButtonImage';

type ColoredPageProps = { color?: string; title?: string; onClose: () => void; children: ReactNode };

/** A screen over the tabs in the brand's colour, with a cross that closes it. */
export function ColoredPage({ color, title, onClose, children }: ColoredPageProps) {
  const closeButton = useRef<View>(null);
  useFocusOnScreenFocus(useIsFocused(), closeButton);
  const { operation_ui_01 } = useTheme().colors;
  const ground = { backgroundColor: color ?? operation_ui_01 };
  return (
    <View style={[styles.page, ground]}>
      <Header
        ref={closeButton}
        isSafeAreaView
        safeAreaViewContainer={ground}
        styleContainer={ground}
        textTitle={title}
        rightButtonContent={<HeaderCloseButton />}
        rightButtonA11y={{ accessibilityLabel: translate('global.buttons.close') }}
        onPressRightButton={onClose}
      />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
