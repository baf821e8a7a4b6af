/*
 * Shows Input in one fixed state: filled, not editable and not focused. As the value is a
 * constant, onChangeText has nothing to update and just goes to alertOn.
 */
import { Input } from '@/designSystem';
import { alertOn, Inset, Story, story } from '../storyKit';

export const input = story({
  title: 'Design System',
  name: 'Input',
  Example: ({ story }) => (
    <Story story={story}>
      <Inset>
        <Input
          style={{}}
          value="dda"
          placeholder="hello"
          disabled={false}
          editable={false}
          hideClear={false}
          autoFocus={false}
          maxFontSizeMultiplier={1}
          onChangeText={alertOn('Changed text')}
          onBlur={alertOn('on Blur')}
          onFocus={alertOn('on Focus')}
        />
      </Inset>
    </Story>
  ),
});
