import type { ComponentType, ReactElement } from 'react';
import { type Controls, readControls, type ValuesOf } from './controls';

/** What a story's frame tells of it. */
export type StoryContext = {
  /** The group that it stands in: names with "/" between them. */
  title: string;
  name: string;
};

type StoryDefinition<SomeControls extends Controls> = StoryContext & {
  controls?: SomeControls;
  /** Shows the story on the background of list cells. */
  cellBackground?: boolean;
  Example: ComponentType<{ controls: ValuesOf<SomeControls>; story: StoryContext }>;
};

export type CatalogueStory = StoryContext & {
  path: string;
  controls: Controls;
  cellBackground: boolean;
  draw: (settings: URLSearchParams) => ReactElement;
};

/** Where the settings keep the controls of the story, apart from those of the page. */
export const CONTROL_PREFIX = 'control.';

/** One example in the catalogue. Each export of a file named "….story.tsx" is one. */
export function story<SomeControls extends Controls = Record<never, never>>({
  title,
  name,
  controls = {} as SomeControls,
  cellBackground = false,
  Example,
}: StoryDefinition<SomeControls>): CatalogueStory {
  return {
    title,
    name,
    path: `${title}/${name}`.toLowerCase().replace(/[^a-z0-9/]+/g, '-'),
    controls,
    cellBackground,
    draw: (settings) => (
      <Example controls={readControls(controls, settings, CONTROL_PREFIX)} story={{ title, name }} />
    ),
  };
}
