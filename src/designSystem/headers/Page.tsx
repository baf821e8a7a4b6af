import { useIsFocused } from '@react-navigation/native';
import { type ReactNode, useRef } from 'react';
import { StyleSheet, View, type ViewInstance } from 'react-native';
import { translate } from '@/i18n/translate';
import { useFocusOnScreenFocus } from '@/services/accessibility';
import { Ground } from '../theme/Ground';
import { Header } from './Header';
import { HeaderBackButton } from './HeaderButtonImage';

type PageProps = {
  title?: string;
  onBack: () => void;
  /** A plain button on the right of the header. */
  action?: { label: string; content: ReactNode; onPress: () => void };
  /** In its place, buttons that draw themselves. */
  actions?: ReactNode;
  children: ReactNode;
};

/** A screen within a stack: a header with the way back, and the ground below it. */
export function Page({ title, onBack, action, actions, children }: PageProps) {
  const backButton = useRef<ViewInstance>(null);
  useFocusOnScreenFocus(useIsFocused(), backButton);
  return (
    <Ground>
      <Header
        ref={backButton}
        isSafeAreaView
        textTitle={title}
        leftButtonContent={<HeaderBackButton />}
        leftButtonA11y={{ accessibilityLabel: translate('global.buttons.back') }}
        onPressLeftButton={onBack}
        rightButtonContent={action?.content}
        rightButtonA11y={{ accessibilityLabel: action?.label }}
        onPressRightButton={action?.onPress}
        rightInnerContent={<View style={styles.actions}>{actions}</View>}
      />
      {children}
    </Ground>
  );
}

const styles = StyleSheet.create({ actions: { flexDirection: 'row' } });
