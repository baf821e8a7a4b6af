/*
 * Frames a confirmation: a themed background that fills the screen, a header with the title and a
 * closing cross, and the children below it. Closing is left to the caller through onClose.
 */
import { useIsFocused } from '@react-navigation/native';
import { type ReactNode, useRef } from 'react';
import { View } from 'react-native';
import { Header, HeaderCloseButton, useTheme } from '@/designSystem';
import { translate } from '@/i18n/translate';
import { useFocusOnScreenFocus } from '@/services/accessibility';

type ConfirmationPageProps = { title: string; onClose: () => void; children: ReactNode };

/** A screen over the tabs, with a cross that closes it. */
export function ConfirmationPage({ title, onClose, children }: ConfirmationPageProps) {
  const header = useRef<View>(null);
  // Passes on whether the screen has the focus, with the header as the target. The ref is still
  // null during the first render and is filled once the header is mounted.
  useFocusOnScreenFocus(useIsFocused(), header);
  return (
    <View style={{ flex: 1, backgroundColor: useTheme().colors.ui_01 }}>
      <Header
        ref={header}
        isSafeAreaView
        textTitle={title}
        rightButtonContent={<HeaderCloseButton />}
        rightButtonA11y={{ accessibilityLabel: translate('global.buttons.close') }}
        onPressRightButton={onClose}
      />
      {children}
    </View>
  );
}
