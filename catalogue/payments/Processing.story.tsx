/*
 * Shows the processing view on a coloured ground that fills the space it gets.
 */
import { View } from 'react-native';
import { Processing } from '@/features/Payments/components/Processing';
import { Story, story, TryIt, text } from '../storyKit';

export const processing = story({
  title: 'Features/Payments/Screens',
  name: 'Processing',
  controls: { loadingText: text('Loading Text') },
  // Control and prop differ in name, so the text is handed over singly and not by spreading the
  // controls.
  Example: ({ controls, story }) => (
    <Story story={story}>
      <TryIt>
        <View style={{ flex: 1, alignItems: 'center', backgroundColor: 'royalblue' }}>
          <Processing text={controls.loadingText} />
        </View>
      </TryIt>
    </Story>
  ),
});
