import { join } from 'node:path';
import { expect, test } from '@playwright/test';
import { findMoved } from './catalogue/findMoved';
import { openInBrowser } from './catalogue/inBrowser';
import { openOnPhone } from './catalogue/onPhone';
import { root } from './kit/root';

/* What looks right in the browser can fall flat on a phone, whose layout has rules of its own. */

const folder = join(root, 'dist/catalogue');

/** What the platform says of itself: its calendar, its permissions, its name. */
const ofThePlatform = [
  'design-system/pickers/platformdatetimepicker',
  'features/myorvel/components/notificationspage',
  'features/myorvel/components/appinformationlistblock',
];

/** Side by side they take a quarter of the time. */
const parts = 4;

for (let part = 0; part < parts; part++) {
  test(`the catalogue's stories lie on a phone as in the browser, ${part + 1} of ${parts}`, async ({
    page,
  }) => {
    test.setTimeout(300_000);
    const [phone, browser] = await Promise.all([openOnPhone(folder), openInBrowser(page, folder)]);
    const stories = browser.stories.filter((_, index) => index % parts === part);
    expect(stories.length).toBeGreaterThan(0);

    const moved: Record<string, string[]> = {};
    for (const story of stories) {
      await Promise.all([phone.open(story), browser.open(story)]);
      // Something may have come late on one of them.
      for (let tries = 0; tries < 3; tries++) {
        moved[story] = findMoved(...(await Promise.all([phone.look(), browser.look()])));
        moved[story].push(...phone.layoutFaults());
        if (moved[story].length === 0) break;
      }
    }
    phone.end();
    const faults = Object.entries(moved).filter(
      ([story, texts]) => texts.length > 0 && !ofThePlatform.includes(story),
    );
    expect(Object.fromEntries(faults)).toEqual({});
    expect([...phone.complaints]).toEqual([]);
  });
}
