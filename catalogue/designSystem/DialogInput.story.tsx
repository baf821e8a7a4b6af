/*
 * Shows DialogInput with fixed props that are kept in a module of their own.
 */
import { DialogInput } from '@/designSystem';
import { Story, story } from '../storyKit';
import { DialogInputData } from './DialogInputData';

export const dialogInput = story({
  title: 'Design System',
  name: 'DialogInput',
  Example: ({ story }) => (
    <Story story={story}>
      <DialogInput {...DialogInputData} />
    </Story>
  ),
});
