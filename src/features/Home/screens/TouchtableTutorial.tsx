import { useState } from 'react';
import { Animated, PanResponder, StyleSheet, View } from 'react-native';
import type { ScreenProps } from '@/navigation/screenNavigation';
import { TutorialPointer } from '../components/tutorial/TutorialPointer';
import { type Rhythm, useToAndFro } from '../components/tutorial/useToAndFro';
import type { Point } from '../records';

declare module '@/navigation/routes' {
  interface RouteParams {
    TouchtableTutorial: { startPosition?: Point; endPosition?: Point };
  }
}

const rhythm: Rhythm = { there: { duration: 1000, rest: 500 }, back: { duration: 250, rest: 1000 } };
const corner: Point = { x: 0, y: 0 };

/** A hand that shows a drag between two points of the window, over whatever is open. */
export function TouchtableTutorial({ navigation: { getParam } }: ScreenProps<'TouchtableTutorial'>) {
  const hand = useToAndFro(getParam('startPosition', corner), getParam('endPosition', corner), rhythm);
  const [{ panHandlers }] = useState(() =>
    PanResponder.create({
      onStartShouldSetPanResponder: () => true,
      onPanResponderMove: (_, { dx, dy }) => hand.setValue({ x: dx, y: dy }),
    }),
  );

  return (
    <View style={styles.veil}>
      <Animated.View style={{ transform: hand.getTranslateTransform() }} {...panHandlers}>
        <TutorialPointer size={50} />
      </Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  veil: { flex: 1, alignItems: 'flex-start', backgroundColor: 'rgba(52, 52, 52, 0.2)' },
});
