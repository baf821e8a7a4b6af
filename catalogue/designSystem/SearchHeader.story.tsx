/*
 * Shows SearchHeader with a search callback that does nothing. The placeholder is translated while
 * drawing, so it follows the chosen language.
 */
import { SearchHeader } from '@/designSystem';
import { translate } from '@/i18n/translate';
import { Story, story } from '../storyKit';

export const searchHeader = story({
  title: 'Design System',
  name: 'SearchHeader',
  Example: ({ story }) => (
    <Story story={story}>
      <SearchHeader
        searchPlaceholder={translate('locations.searchPlaceholder')}
        onSearchLocation={() => {}}
      />
    </Story>
  ),
});
