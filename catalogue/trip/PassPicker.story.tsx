import { Button } from '@/designSystem';
import { PassPicker } from '@/features/Trip/components/PassPicker';
import { translate } from '@/i18n/translate';
import { samplePasses } from '../examples/passes';
import { at } from '../examples/trips';
import { action, flag, Inset, Story, story, useControlled } from '../storyKit';

export const passPicker = story({
  title: 'Features/Trip/Components',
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
