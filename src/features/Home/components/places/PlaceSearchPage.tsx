/*
 * Frames a search with a header and a back button, and leaves both the content and the way back to
 * the caller.
 */
import { useIsFocused } from '@react-navigation/native';
import { type PropsWithChildren, useRef } from 'react';
import { View } from 'react-native';
import { Header, HeaderBackButton, useTheme } from '@/designSystem';
import { translate } from '@/i18n/translate';
import { useFocusOnScreenFocus } from '@/services/accessibility';

type PlaceSearchPageProps = PropsWithChildren<{ title: string; onBack: () => void }>;

/** The page around a search for a place. */
export function PlaceSearchPage({ title, onBack, children }: PlaceSearchPageProps) {
  // Gives the accessibility hook the header to focus on, together with whether the screen has
  // focus now. Without the ref on `Header` it would have no target.
  const header = useRef<View>(null);
  useFocusOnScreenFocus(useIsFocused(), header);
  return (
    <View style={{ flex: 1, backgroundColor: useTheme().colors.ui_01 }}>
      <Header
        ref={header}
        isSafeAreaView
        textTitle={title}
        leftButtonContent={<HeaderBackButton />}
        leftButtonA11y={{ accessibilityLabel: translate('global.buttons.back') }}
        onPressLeftButton={onBack}
      />
      {children}
    </View>
  );
}
