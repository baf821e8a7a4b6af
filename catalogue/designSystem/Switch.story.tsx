/*
 * Shows Switch on, off and disabled, and then inside a cell that can be pressed as a whole. The
 * first four each keep their own state, whereas the one in the cell shares its state with the
 * wrapper and starts from the control.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Switch, SwitchViewAccessibilityWrapper, Text } from '@/designSystem';
import { flag, Story, story, UseCase, useControlled } from '../storyKit';

/**
 * Shared by the single switches and the cell, so both are announced with the same label and hint.
 */
const spoken = {
  accessibilityLabel: 'Touch me',
  accessibilityHint: 'This enable or disable a switch control',
};

/**
 * Reads startsOn at mounting alone, as useState ignores later initial values; after that
 * onValueChange moves the state. The four uses are therefore independent of each other and of the
 * active control.
 */
function LivingSwitch({ startsOn, disabled }: { startsOn: boolean; disabled?: boolean }) {
  const [isOn, setOn] = useState(startsOn);
  return (
    <View style={styles.centered}>
      <Switch
        {...spoken}
        accessibilityValue={{ text: 'This switch handle the send notification value in the form' }}
        importantForAccessibility="yes"
        value={isOn}
        onValueChange={setOn}
        disabled={disabled}
      />
    </View>
  );
}

export const switchStory = story({
  title: 'Design System',
  name: 'Switch',
  controls: { active: flag(false) },
  Example: ({ controls, story }) => {
    const [isActive, setActive] = useControlled(controls.active);
    // In the cell, a press on the row and a move of the switch both end in setActive, so the two
    // cannot drift apart. The wrapper speaks for the whole row, and importantForAccessibility="no"
    // keeps Android's screen reader from stopping at the inner switch as well.
    return (
      <Story story={story}>
        <UseCase title="Switch On">
          <LivingSwitch startsOn />
        </UseCase>
        <UseCase title="Switch Off">
          <LivingSwitch startsOn={false} />
        </UseCase>
        <UseCase title="Switch On Disabled">
          <LivingSwitch startsOn disabled />
        </UseCase>
        <UseCase title="Switch Off Disabled">
          <LivingSwitch startsOn={false} disabled />
        </UseCase>
        <UseCase title="Switch In Cell">
          <SwitchViewAccessibilityWrapper
            {...spoken}
            isToggled={isActive}
            onPress={() => setActive(!isActive)}
          >
            <View style={styles.cell}>
              <Text fontSize={20} color="orange">
                Bluetooth
              </Text>
              <Switch value={isActive} onValueChange={setActive} importantForAccessibility="no" />
            </View>
          </SwitchViewAccessibilityWrapper>
        </UseCase>
      </Story>
    );
  },
});

/**
 * Stands below the components that use it, which works because they read it when drawn, after the
 * module has run.
 */
const styles = StyleSheet.create({
  centered: { alignItems: 'center' },
  cell: {
    minHeight: 30,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 16,
  },
});
