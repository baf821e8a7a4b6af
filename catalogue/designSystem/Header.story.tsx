/*
 * Shows one Header with a back button, drawn without the Story frame; its icon button gets a
 * spoken label.
 */
import { Header, HeaderBackButton } from '@/designSystem';
import { alertOn, story } from '../storyKit';

export const header = story({
  title: 'Design System',
  name: 'Header',
  Example: () => (
    <Header
      leftButtonContent={<HeaderBackButton />}
      leftButtonA11y={{ accessibilityLabel: 'Back' }}
      onPressLeftButton={alertOn('Pressed left button')}
      textTitle="Mock title"
    />
  ),
});
