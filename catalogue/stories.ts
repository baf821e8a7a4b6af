/// <reference types="expo/types" />
import { byText } from '@/utils/text';
import type { CatalogueStory } from './storyKit/story';

const files = require.context('.', true, /\.story\.tsx$/);

/** The files of all stories: a new one is found by its name. */
export const stories = files.keys();

export const loadStories = (): CatalogueStory[] =>
  stories
    .flatMap((file) => Object.values(files<Record<string, CatalogueStory | CatalogueStory[]>>(file)).flat())
    .sort(byText(({ title }) => title));
