/*
 * Shows the error text component, imported as ErrorAlert so that JavaScript's own Error stays
 * usable.
 */
import { Error as ErrorAlert } from '@/designSystem';
import { Story, story } from '../storyKit';

export const error = story({
  title: 'Design System',
  name: 'Error',
  Example: ({ story }) => (
    <Story story={story}>
      <ErrorAlert text="Error text" />
    </Story>
  ),
});
