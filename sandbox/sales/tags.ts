/*
 * Gives products their coloured labels in four languages. A product carries only the names of its
 * tags; writeLabel turns a name into the text for one language, with the background and text
 * colours for light and dark screens.
 */
import type { Translated } from '../planner/messageTexts';

/**
 * Several tags share a palette, so a change here recolours all of those.
 */
const colors = {
  green: {
    backgroundColor: { light: '#DCF2E3', dark: '#1D4429' },
    textColor: { light: '#14532D', dark: '#C9F0D4' },
  },
  blue: {
    backgroundColor: { light: '#DEEBFA', dark: '#1C3A5E' },
    textColor: { light: '#143E70', dark: '#D2E5FB' },
  },
  amber: {
    backgroundColor: { light: '#FCEBC8', dark: '#523A0C' },
    textColor: { light: '#613F00', dark: '#FBE3AE' },
  },
};

/**
 * The check by satisfies demands a text in each language but keeps the exact keys, from which Tag
 * is made. With a plain type annotation any string would pass as a tag.
 */
export const tags = {
  POPULAR: { ...colors.blue, texts: { en: 'Popular', nl: 'Populair', fr: 'Populaire', de: 'Beliebt' } },
  FREE: { ...colors.green, texts: { en: 'Free', nl: 'Gratis', fr: 'Gratuit', de: 'Kostenlos' } },
  SAVING: { ...colors.green, texts: { en: 'Good value', nl: 'Voordelig', fr: 'Avantageux', de: 'Günstig' } },
  PROOF: {
    ...colors.amber,
    texts: { en: 'Proof needed', nl: 'Bewijs nodig', fr: 'Sur justificatif', de: 'Nachweis nötig' },
  },
  SHARED: {
    ...colors.blue,
    texts: { en: 'To share', nl: 'Om te delen', fr: 'À partager', de: 'Zum Teilen' },
  },
  UNLIMITED: {
    ...colors.blue,
    texts: { en: 'Unlimited', nl: 'Onbeperkt', fr: 'Illimité', de: 'Unbegrenzt' },
  },
  COVERED: { ...colors.blue, texts: { en: 'Covered', nl: 'Overdekt', fr: 'Couvert', de: 'Überdacht' } },
  BOUGHT_BEFORE: {
    ...colors.amber,
    texts: { en: 'Bought before', nl: 'Eerder gekocht', fr: 'Déjà acheté', de: 'Schon gekauft' },
  },
} satisfies Record<string, { texts: Translated }>;

export type Tag = keyof typeof tags;

export function writeLabel(type: Tag, language: keyof Translated) {
  // Taking the texts out leaves just the two colour pairs, so the other languages aren't sent
  // along.
  const { texts, ...colors } = tags[type];
  return { type, value: texts[language], ...colors };
}
