import type { Action } from '@reduxjs/toolkit';
import type { ComponentType, ReactElement } from 'react';
import { type Controls, readControls, type ValuesOf } from './controls';

/** What a story's frame tells of it. */
export type StoryContext = {
  /** The group that it stands in: names with "/" between them. */
  title: string;
  name: string;
};

type Surroundings = {
  /** Shows the story on the background of list cells. */
  cellBackground: boolean;
  /** What the app has heard before: it fills the store that the story has to itself. */
  stored: readonly Action[];
};

type StoryDefinition<SomeControls extends Controls> = StoryContext &
  Partial<Surroundings> & {
    controls?: SomeControls;
    Example: ComponentType<{ controls: ValuesOf<SomeControls>; story: StoryContext }>;
  };

export type CatalogueStory = StoryContext &
  Surroundings & {
    path: string;
    controls: Controls;
    draw: (settings: URLSearchParams) => ReactElement;
  };

/** Where the settings keep the controls of the story, apart from those of the page. */
export const CONTROL_PREFIX = 'control.';

const pathOf = ({ title, name }: StoryContext) =>
  `${title}/${name}`.toLowerCase().replace(/[^a-z0-9/]+/g, '-');

/** One example in the catalogue. A file named "….story.tsx" exports nothing but such, alone or in lists. */
export function story<SomeControls extends Controls = Record<never, never>>({
  title,
  name,
  controls = {} as SomeControls,
  cellBackground = false,
  stored = [],
  Example,
}: StoryDefinition<SomeControls>): CatalogueStory {
  return {
    title,
    name,
    path: pathOf({ title, name }),
    controls,
    cellBackground,
    stored,
    draw: (settings) => (
      <Example controls={readControls(controls, settings, CONTROL_PREFIX)} story={{ title, name }} />
    ),
  };
}

type AlikeStories<Example> = Partial<Surroundings> & {
  title: string;
  examples: Readonly<Record<string, Example>>;
  Drawing: ComponentType<{ example: Example; story: StoryContext }>;
};

/** A story for each of several examples that are drawn alike, under its name. */
export const storiesOf = <Example,>({
  title,
  cellBackground = false,
  stored = [],
  examples,
  Drawing,
}: AlikeStories<Example>): CatalogueStory[] =>
  Object.entries(examples).map(([name, example]) => ({
    title,
    name,
    path: pathOf({ title, name }),
    controls: {},
    cellBackground,
    stored,
    draw: () => <Drawing example={example} story={{ title, name }} />,
  }));
