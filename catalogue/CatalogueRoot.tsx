/*
 * Draws the story that the address names, beside a Page that gets the whole list. The address
 * holds the shared state: its path picks the story, and its settings give language and text size
 * before they go on to the story itself. The story is mounted once fonts and texts have loaded;
 * until then Page stands alone.
 */
import { useEffect, useState } from 'react';
import { ErrorScreen } from '@/designSystem/status/ErrorScreen';
import { FailureBoundary } from '@/designSystem/status/FailureBoundary';
import { loadFonts } from '@/designSystem/typography/loadFonts';
import { type LanguageCode, SUPPORTED_LANGUAGES } from '@/i18n/languages';
import { setI18nConfig } from '@/i18n/translate';
import { useObservable } from '@/platform/observable';
import { setCurrentLanguage } from '@/store/app/actions';
import { address } from './address';
import { Page, setTextSize } from './page/Page';
import { loadStories } from './stories';
import { choice, readControls } from './storyKit/controls';
import { StoryThemeDecorator } from './storyKit/StoryThemeDecorator';

/**
 * Started once, when the module loads, so every language change waits on the same font promise.
 */
const stories = loadStories();
const fonts = loadFonts();

const view = {
  language: choice(SUPPORTED_LANGUAGES, 'en'),
  textSize: choice(['100', '150', '200'], '100'),
};

/** Components read language and size when they are drawn: answers for which of them that can be done. */
function useTexts(language: LanguageCode, textSize: string) {
  // Keeps the last finished pair, such as "en 100", while the next one loads, so the story is not
  // taken down in between.
  const [ready, setReady] = useState<string>();
  useEffect(() => {
    // Belongs to one run of the effect. If the language changes before the first load ends, the
    // cleanup clears this flag and the late result is dropped.
    let isWanted = true;
    Promise.all([setI18nConfig(language), fonts]).then(() => {
      if (!isWanted) return;
      // Set before the state change that causes the redraw, so that the new drawing reads the new
      // size.
      setTextSize(textSize);
      setReady(`${language} ${textSize}`);
    });
    return () => {
      isWanted = false;
    };
  }, [language, textSize]);
  return ready;
}

/** One story in the app's frame, between the list of all stories and the controls of this one. */
export function CatalogueRoot() {
  const { path, settings } = useObservable(address);
  const { language, textSize } = readControls(view, settings);
  const texts = useTexts(language, textSize);
  // An unknown path falls back to the first story, so null is left for an empty list.
  const story = stories.find((one) => one.path === path) ?? stories[0];

  if (!story) return null;
  // The key joins path, language and size, as in "design-system/button en 150". A change in one of
  // them mounts the story afresh, which also clears a caught failure; other settings redraw it
  // with its state kept.
  return (
    <>
      <Page stories={stories} shown={story} view={view} />
      {texts && (
        <StoryThemeDecorator
          key={`${story.path} ${texts}`}
          testID={story.path}
          cellBackground={story.cellBackground}
          stored={[setCurrentLanguage(language), ...story.stored]}
        >
          <FailureBoundary fallback={(_, failure) => <ErrorScreen message={String(failure)} />}>
            {story.draw(settings)}
          </FailureBoundary>
        </StoryThemeDecorator>
      )}
    </>
  );
}
