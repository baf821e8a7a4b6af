import { WelcomeRow } from '@/features/Home/components/WelcomeRow';
import { Story, story, text } from '../storyKit';

export const welcomeRow = story({
  title: 'Features/Home/Components',
  name: 'WelcomeRow',
  controls: { text: text('Good morning') },
  Example: ({ controls, story }) => (
    <Story story={story}>
      <WelcomeRow {...controls} />
    </Story>
  ),
});
