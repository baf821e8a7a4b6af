import './page.css';
import { useEffect } from 'react';
import type { Controls } from '../storyKit/controls';
import { type CatalogueStory, CONTROL_PREFIX } from '../storyKit/story';
import { ActionList } from './ActionList';
import { ControlFields } from './ControlFields';
import { StoryList } from './StoryList';

export type PageProps = { stories: readonly CatalogueStory[]; shown: CatalogueStory; view: Controls };

/** What stands beside the story: the list of all stories, and the controls of this one. */
export function Page({ stories, shown, view }: PageProps) {
  useEffect(() => {
    document.title = shown.name;
  }, [shown]);
  return (
    <>
      <StoryList stories={stories} shown={shown} />
      <aside className="side right">
        <ControlFields title="View" controls={view} />
        <ControlFields title="Controls" controls={shown.controls} prefix={CONTROL_PREFIX} />
        <ActionList key={shown.path} />
      </aside>
    </>
  );
}

/** Does to the page what a traveller does who sets larger texts in the browser. */
export function setTextSize(percent: string) {
  document.documentElement.style.fontSize = `${percent}%`;
  document.dispatchEvent(new Event('visibilitychange'));
}
