import { Button } from '@/designSystem';
import { at } from '@/features/RoutePlanner/sampleTrips';
import { PassPicker } from '@/features/Trip/components/PassPicker';
import { samplePasses } from '@/features/Trip/samplePasses';
import { translate } from '@/i18n/translate';
import { action, flag, Inset, Story, story, useControlled } from '../storyKit';

export const passPicker = story({
  title: 'Trip',
  name: 'PassPicker',
  controls: { visible: flag(true) },
  Example: ({ controls, story }) => {
    const [isVisible, setVisible] = useControlled(controls.visible);
    return (
      <Story story={story}>
        <Inset>
          <Button
            type="primary"
            text={translate('journey.multiAvailable.useMulti')}
            onPress={() => setVisible(true)}
          />
        </Inset>
        <PassPicker
          passes={samplePasses}
          tripStart={at('08:00')}
          visible={isVisible}
          onSelect={action('onSelect')}
          onClose={() => setVisible(false)}
        />
      </Story>
    );
  },
});
