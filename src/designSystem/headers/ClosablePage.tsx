import { useIsFocused } from '@react-navigation/native';
import { type ReactNode, useRef } from 'react';
import type { ViewInstance } from 'react-native';
import { translate } from '@/i18n/translate';
import { useFocusOnScreenFocus } from '@/services/accessibility';
import { Ground } from '../theme/Ground';
import { useTheme } from '../theme/ThemeContext';
import { Header } from './Header';
import { HeaderCloseButton } from './HeaderButtonImage';

type ClosablePageProps = {
  /** Of the whole page, its header included. */
  color?: string;
  title?: string;
  onClose: () => void;
  children: ReactNode;
};

/** A screen over the tabs, with a cross that closes it. */
export function ClosablePage({ color, title, onClose, children }: ClosablePageProps) {
  const header = useRef<ViewInstance>(null);
  // Without one, the heading is in the page, and starts the screen reader itself.
  useFocusOnScreenFocus(useIsFocused(), title ? header : null);
  const ground = color ? { backgroundColor: color } : undefined;
  return (
    <Ground color={color}>
      <Header
        ref={header}
        isSafeAreaView
        safeAreaViewContainer={ground}
        styleContainer={ground}
        textTitle={title}
        rightButtonContent={<HeaderCloseButton />}
        rightButtonA11y={{ accessibilityLabel: translate('global.buttons.close') }}
        onPressRightButton={onClose}
      />
      {children}
    </Ground>
  );
}

/** A screen with a cross that closes it, in the brand's colour or another strong one. */
export const ColoredPage = ({ color, ...props }: ClosablePageProps) => {
  const { operation_ui_01 } = useTheme().colors;
  return <ClosablePage color={color ?? operation_ui_01} {...props} />;
};
