/*
 * Draws the navigation at the side: a search field and, under a heading for each group, links to
 * the stories that match. The search text is the only state; matches and groups are worked out
 * from it at each drawing. Links keep two settings of the present address.
 */
import { useState } from 'react';
import { address } from '../address';
import type { CatalogueStory } from '../storyKit/story';
import { Section } from './Section';

/** The address of a story in the present language and size of texts. */
function linkTo(path: string): string {
  const kept = [...address.get().settings].filter(([name]) => ['language', 'textSize'].includes(name));
  // With nothing kept the query is an empty text, which the filter drops, so the link is `#/a/b`
  // and not `#/a/b?`.
  return [`#/${path}`, String(new URLSearchParams(kept))].filter(Boolean).join('?');
}

type StoryListProps = { stories: readonly CatalogueStory[]; shown: CatalogueStory };

/** All stories under their groups, to be found by name. */
export function StoryList({ stories, shown }: StoryListProps) {
  const [search, setSearch] = useState('');
  const wanted = search.trim().toLowerCase();
  // Title and name are joined, so a search may run across the slash. An empty search is part of
  // any text and finds all.
  const found = stories.filter(({ title, name }) => `${title}/${name}`.toLowerCase().includes(wanted));
  // A set keeps the order of first appearance, and a group without a match gets no heading.
  const titles = [...new Set(found.map(({ title }) => title))];

  return (
    <nav className="side left" aria-label="Stories">
      <input
        type="search"
        aria-label="Search stories"
        placeholder="Search"
        value={search}
        onChange={({ target }) => setSearch(target.value)}
      />
      {titles.map((title) => (
        <Section key={title} title={title}>
          {found
            .filter((story) => story.title === title)
            .map(({ path, name }) => (
              <a key={path} href={linkTo(path)} aria-current={path === shown.path ? 'page' : undefined}>
                {name}
              </a>
            ))}
        </Section>
      ))}
    </nav>
  );
}
