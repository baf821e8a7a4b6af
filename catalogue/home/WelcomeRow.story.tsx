import { WelcomeRow } from '@/features/Home/components/WelcomeRow';
import { Story, story, text } from '../storyKit';

export const welcomeRow = story({
  title: 'Home',
  name: 'WelcomeRow',
  controls: { text: text('Good morning') },
  Example: ({ controls, story }) => (
    <Story story={story}>
      <WelcomeRow {...controls} />
    </Story>
  ),
});
