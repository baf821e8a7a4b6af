import { readdirSync } from 'node:fs';
import { join } from 'node:path';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { StoryThemeDecorator } from './storyKit';
import type { CatalogueStory } from './storyKit/story';

jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
);

// Animations would go on after their story.
jest.useFakeTimers();

const stories = readdirSync(__dirname, { recursive: true, encoding: 'utf8' })
  .filter((file) => file.endsWith('.story.tsx'))
  .flatMap((file) => Object.values<CatalogueStory | CatalogueStory[]>(require(join(__dirname, file))).flat());

test.each(stories.map((story) => [story.path, story] as const))(
  '%s can be drawn in both themes',
  async (_, story) => {
    render(
      <StoryThemeDecorator stored={story.stored}>{story.draw(new URLSearchParams())}</StoryThemeDecorator>,
    );
    fireEvent.press(screen.getByText('Change Theme'));
    // What the phone is asked at the start is answered a moment later.
    await act(async () => {});
  },
);
