/*
 * Shows one CheckBox that can be ticked, together with the texts meant for a screen reader.
 */
import { View } from 'react-native';
import { CheckBox } from '@/designSystem';
import { flag, Story, story, useControlled } from '../storyKit';

export const checkbox = story({
  title: 'Design System',
  name: 'Checkbox',
  controls: { active: flag(false) },
  Example: ({ controls, story }) => {
    // CheckBox is told whether it is checked, so onSelect has to store the opposite value; without
    // that a press would leave checked unchanged.
    const [isChecked, setChecked] = useControlled(controls.active);
    return (
      <Story story={story}>
        <View style={{ alignItems: 'center' }}>
          <CheckBox
            checked={isChecked}
            onSelect={() => setChecked(!isChecked)}
            accessible
            accessibilityLabel="Touch me"
            accessibilityHint="This enable or disable a checkbox control"
            accessibilityValue={{ text: 'This checkbox handle the send notification value in the form' }}
          />
        </View>
      </Story>
    );
  },
});
