/*
 * Shows ErrorScreen without the Story frame around it, with its refetch button switched by a
 * control.
 */
import { ErrorScreen } from '@/designSystem';
import { alertOn, flag, story } from '../storyKit';

export const errorScreen = story({
  title: 'Design System',
  name: 'ErrorScreen',
  controls: { showRefetchButton: flag(true) },
  Example: ({ controls }) => (
    <ErrorScreen showRefetchButton={controls.showRefetchButton} onPress={alertOn('On Press')} />
  ),
});
