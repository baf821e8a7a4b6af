import { defineConfig } from '@playwright/test';
import journeys from './playwright.config';

/** For `npm run screenshots`: the README's pictures are taken like journeys, but are none of them. */
export default defineConfig(journeys, { testMatch: 'screenshots.ts' });
