/*
 * Shows check box lists, a segmented choice, and a single check box beside a switch. The
 * components hold no selection of their own here: each reports a press, the Example works out the
 * new state, and the state comes back as props. The last story takes its state from a control
 * through useControlled, the others from useState.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { CheckBox, CheckBoxSelection, SegmentedSelection, Switch } from '@/designSystem';
import { translate } from '@/i18n/translate';
import { flag, Inset, Story, story, useControlled } from '../../storyKit';

const title = 'Design System/Selection';

export const checkBoxSelection = story({
  title,
  name: 'CheckBoxSelection',
  controls: { disabled: flag(false), accessible: flag(true) },
  Example: ({ controls, story }) => {
    // Indexes count from zero, so the second and third items, car and metro, start ticked.
    const [selected, setSelected] = useState([1, 2]);
    // A press toggles the position. From [1, 2], pressing 2 filters it out and leaves [1], while
    // pressing 0 appends it and gives [1, 2, 0]. The order is that of the presses, and a new array
    // is made each time so that React sees a change.
    return (
      <Story story={story}>
        <Inset>
          <CheckBoxSelection
            {...controls}
            items={[
              translate('routeplanner.optionsModal.train'),
              translate('routeplanner.optionsModal.byCar'),
              translate('routeplanner.optionsModal.metro'),
              translate('routeplanner.optionsModal.onlyFastestTrains'),
            ]}
            selectedIndexes={selected}
            onSelect={(position) =>
              setSelected(
                selected.includes(position)
                  ? selected.filter((one) => one !== position)
                  : [...selected, position],
              )
            }
          />
        </Inset>
      </Story>
    );
  },
});

export const segmentedSelection = story({
  title,
  name: 'SegmentedSelection',
  controls: { accessible: flag(true) },
  Example: ({ controls, story }) => {
    // One index is enough, since choosing a segment replaces the previous one; the setter is
    // passed directly as onSelect, so it receives the index as it comes.
    const [selectedIndex, setSelectedIndex] = useState(1);
    return (
      <Story story={story}>
        <View style={{ alignItems: 'center' }}>
          <SegmentedSelection
            {...controls}
            items={[
              translate('routeplanner.optionsModal.onFoot'),
              translate('routeplanner.optionsModal.byBike'),
              translate('routeplanner.optionsModal.byCar'),
            ]}
            selectedIndex={selectedIndex}
            onSelect={setSelectedIndex}
          />
        </View>
      </Story>
    );
  },
});

export const states = story({
  title,
  name: 'CheckBox and Switch states',
  controls: { disabled: flag(false), isOn: flag(true) },
  Example: ({ controls: { disabled, isOn }, story }) => {
    // The check box and the switch share this value, so pressing either changes both. The check
    // box handler takes no argument and negates the current value, whereas the switch hands over
    // its new value itself.
    const [value, setValue] = useControlled(isOn);
    return (
      <Story story={story}>
        <View style={{ flexDirection: 'row', justifyContent: 'space-evenly' }}>
          <CheckBox
            accessibilityLabel="Check box"
            checked={value}
            disabled={disabled}
            onSelect={() => setValue(!value)}
          />
          <Switch
            accessible
            accessibilityLabel="Switch"
            value={value}
            disabled={disabled}
            onValueChange={setValue}
          />
        </View>
      </Story>
    );
  },
});
