import { useIsFocused } from '@react-navigation/native';
import { type ReactNode, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { Header, HeaderBackButton, useTheme } from '@/designSystem';
import { useFocusOnScreenFocus } from '@/services/accessibility';

type Props = {
  title?: string;
  /** What a screen reader calls the back button, on which it starts. */
  backLabel: string;
  onBack: () => void;
  /** The buttons on the right of the header. */
  actions?: ReactNode;
  children: ReactNode;
};

/** The header and the ground that a trip and a vehicle's run are drawn on. */
export function TripPage({ title, backLabel, onBack, actions, children }: Props) {
  const backButton = useRef<View>(null);
  useFocusOnScreenFocus(useIsFocused(), backButton);
  return (
    <View style={[styles.page, { backgroundColor: useTheme().colors.ui_01 }]}>
      <Header
        ref={backButton}
        isSafeAreaView
        textTitle={title}
        leftButtonContent={<HeaderBackButton />}
        leftButtonA11y={{ accessibilityLabel: backLabel }}
        onPressLeftButton={onBack}
        rightInnerContent={<View style={styles.actions}>{actions}</View>}
      />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1 }, actions: { flexDirection: 'row' } });
