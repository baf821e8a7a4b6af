/*
 * Shows OptionsHeader with a title alone, without a subtitle.
 */
import { OptionsHeader } from '@/designSystem';
import { Story, story } from '../storyKit';

export const optionsHeader = story({
  title: 'Design System',
  name: 'OptionsHeader',
  Example: ({ story }) => (
    <Story story={story}>
      <OptionsHeader title="Title" />
    </Story>
  ),
});
